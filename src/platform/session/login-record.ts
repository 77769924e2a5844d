/** The tokens with which every request of this login is authenticated. */
export interface LoginDetails {
  /** A login is stored exactly when this is set. */
  session_token?: string
  session_coretoken?: string
  session_cloudtoken?: string
  session_instanceaccessguid?: string
  session_useremail?: string
  brenvale_tokens?: TokenSet
  /** The phone's own registration with the server. */
  userdevice_id?: string
}

/** Tokens of the platform's identity service. Without `idToken` or `refreshToken` a set can't be renewed. */
export interface TokenSet {
  accessToken: string
  refreshToken?: string
  idToken?: string
  isGuest?: boolean
}
