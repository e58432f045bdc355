/** Each host's login and payments lie below a path of their own. */
export const channels: Record<string, string> = {
  h5_Lumo: 'Lumo_h5',
  ostik: 'ostik_h5',
  ostik_ios: 'ostik_ios',
  varnel: 'varnel_mini',
  native: 'varnel_app',
  pellumh5: 'iOS_pellum',
}
