/** Lets a program do all that one person may, until somebody revokes it. */
export interface ApiToken {
  id: string
  /** The program that it is for. */
  applicationName: string
  description?: string
  /** For whom the program speaks. */
  userId: string
  userEmail?: string
  status: 'Enabled' | 'Revoked'
  isRevoked?: boolean
  /** What programs get access with. Whoever may not see it doesn't get it. */
  refreshToken?: string
  /** Opens the API by itself, while it is switched on. */
  apiKey?: string
  isApiKeyEnabled: boolean
  expiredAt?: string
  /** When a program used it the last time; until then, when it was made. */
  refreshedAt?: string
  createdAt: string
  updatedAt?: string
  createdBy?: string
}

export type ServerApiToken = Omit<ApiToken, 'isApiKeyEnabled'> & { isApiKeyEnabled?: boolean | null }

export interface NewApiToken {
  name: string
  description: string | null
  userId: string
}
