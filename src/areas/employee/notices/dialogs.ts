import { registerDialogs } from '~/platform/dialogs'

registerDialogs({ broadcastNotificationModal: () => import('./broadcast-notification-modal') })
