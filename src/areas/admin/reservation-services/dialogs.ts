import type { MenuItem, ServiceMenu } from '~/data/workplace-services/workplace-service'
import { registerDialogs } from '~/platform/dialogs'

/** What services and menus have in common. */
export interface Offer {
  name: string
  /** "Active" or "Inactive". */
  status?: string
  /** Of menus alone. */
  preparationTime?: number
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** It waits for `save`, and stays open when that rejects. */
    serviceOfferModal: {
      resolve: { title: string; offer: Offer; save(offer: Offer): PromiseLike<unknown> }
      result: true
    }
    /** Without a `dish`, a new one for this menu. */
    serviceDishModal: { resolve: { menu: ServiceMenu; dish?: MenuItem }; result: true }
  }
}

registerDialogs({
  serviceOfferModal: () => import('./offer-dialog'),
  serviceDishModal: () => import('./dish-dialog'),
})
