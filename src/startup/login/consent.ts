// Whoever has agreed to the terms on this device isn't asked again.
import { storage } from '#base'

const GIVEN = 'launched'
export const hasAgreed = () => !!storage.get(GIVEN)
export const agree = () => storage.set(GIVEN, String(Date.now()))
