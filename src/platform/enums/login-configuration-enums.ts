/** How the people of an account sign in. */
export const LoginConfigurationEnums = {
  /** Why an account can't choose how. */
  ErrorCode: { Multitenant: 'Multitenant' },
  /** By what people say who they are. */
  Methods: { Email: 'Email', PhoneNumber: 'PhoneNumber', UserName: 'UserName' },
  /** Whether they go through the organisation's own identity provider. */
  Sso: { Off: 'Off', Optional: 'Optional', Required: 'Required' },
} as const
