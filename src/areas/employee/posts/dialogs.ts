import { registerDialogs } from '~/platform/dialogs'

registerDialogs({ postViewerModal: () => import('./post-viewer-dialog') })
