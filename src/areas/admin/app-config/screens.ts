import type { FederatedConnectionGroup } from '~/data/search/federated-connection-group'
import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** What people find in outside services, as a list. */
    searchIntegrations: { onLoaded?(): void }
    /** One of them, to be edited. It saves, and then calls `onSubmit`. */
    searchIntegrationsEditModal: {
      group?: FederatedConnectionGroup
      onToast?(toast: unknown): void
      onClose(): void
      onSubmit(group: FederatedConnectionGroup): void
    }
  }
}

/** They come later. */
registerScreens({})
