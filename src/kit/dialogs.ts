import { registerDialogs } from '~/platform/dialogs'

registerDialogs({ confirmationModal: () => import('./overlays/confirmation') })
