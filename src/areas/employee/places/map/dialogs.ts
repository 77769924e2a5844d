import { registerDialogs } from '~/platform/dialogs'

registerDialogs({
  reservationPlacesMapViewModal: () => import('./map-view-dialog'),
  reservationPlacesMapDirectionModal: () => import('./map-direction-dialog'),
})
