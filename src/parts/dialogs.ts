import { registerPanes } from '~/platform/panes'

registerPanes({ uploadPane: () => import('./uploads/upload-pane') })
