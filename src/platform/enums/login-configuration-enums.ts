/** How the people of an account sign in. */
export const LoginConfigurationEnums = {
  /** Whether they go through the organisation's own identity provider. */
  Sso: { Off: 'Off', Optional: 'Optional', Required: 'Required' },
} as const
