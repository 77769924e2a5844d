import type { FederatedConnectionGroup } from '~/data/search/federated-connection-group'
import { registerScreens } from '~/parts/screens/load-screen'
import type { SearchToast } from './dialogs'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** What people find in outside services, as a list. */
    searchIntegrations: { onLoaded?(): void }
    /** One of them, to be edited. It saves, and then calls `onSubmit`. */
    searchIntegrationsEditModal: {
      /** Nothing for a new one. */
      group?: FederatedConnectionGroup
      onToast?(toast: SearchToast): void
      /** Whether there is something to lose. */
      onChange?(isChanged: boolean): void
      onClose(): void
      onSubmit(group: FederatedConnectionGroup): void
    }
  }
}

registerScreens({
  searchIntegrations: () => import('./search/search-integrations'),
  searchIntegrationsEditModal: () => import('./search/connection-editor'),
})
