/** How one of the connections to an outside service is, and how somebody is connected to it. */
export const FederatedConnectionStatus = {
  Connected: 'Connected',
  NotConnected: 'NotConnected',
  ValidationError: 'ValidationError',
  Connecting: 'Connecting',
} as const
export const FederatedUserStatus = FederatedConnectionStatus

/** Services with documents. The first is also the type of their hits. */
export const FederatedProviderKey = {
  SharePoint: 'orvanti.federated.sharepoint',
  GoogleDrive: 'orvanti.federated.tbd.1',
} as const

/** With whose account people search there. */
export const FederatedPassportMode = {
  UseAdminPassport: 'UseAdminPassport',
  RequireUserPassport: 'RequireUserPassport',
} as const
