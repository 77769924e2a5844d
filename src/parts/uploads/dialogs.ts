import { registerPanes } from '~/platform/panes'

registerPanes({ uploadPane: () => import('./upload-pane') })
