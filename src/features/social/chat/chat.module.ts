declare module '#names' {
  interface Views {
    /** `friendId`: whom to talk to; `content`: what stands in the input. */
    ChatView: { index?: number; friendId?: number; content?: string } | undefined
  }
}

export {}
