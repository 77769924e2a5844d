/** How the people of the account sign in. */
export interface LoginConfiguration {
  currentConfigurations: CurrentLoginConfiguration
  /** The ways that the account may offer. */
  availableOptions: { type: string; displayName: string; isRequired: boolean }[]
}

export interface CurrentLoginConfiguration {
  errorCode?: string
  isEnabled?: boolean
  loginOptions: LoginOption[]
  /** The account's own part of the sign-in page's address. */
  subdomain?: string
}

export interface LoginOption {
  type: string
  displayName?: string
  /** What the sign-in page says beside this way. */
  loginPrompt?: string
}

/** The same as the server sends it. */
export interface ServerLoginConfiguration {
  currentConfigurations?: CurrentLoginConfiguration
  availableOptions?: { type: string; displayName: string; isRequired?: boolean }[]
}

export function mapLoginConfiguration(sent: ServerLoginConfiguration | null | undefined): LoginConfiguration | null {
  if (Object.keys(sent ?? {}).length === 0) return null
  const { errorCode, isEnabled, subdomain, loginOptions = [] } = sent?.currentConfigurations ?? {}
  return {
    currentConfigurations: {
      errorCode,
      isEnabled,
      subdomain,
      loginOptions: loginOptions.map(({ type, displayName, loginPrompt }) => ({ type, displayName, loginPrompt })),
    },
    availableOptions: (sent?.availableOptions ?? []).map(({ type, displayName, isRequired = false }) => ({
      type,
      displayName,
      isRequired,
    })),
  }
}
