import { registerScreens } from '~/parts/screens/load-screen'
import type { ServiceOrderProps } from './order/service-order-form'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** The menu of a service, to order from for a reservation. */
    editServiceCheckpoint: ServiceOrderProps
    /** What somebody has ordered. */
    checkoutViewOnly: { orderId: string }
  }
}

registerScreens({
  editServiceCheckpoint: () =>
    import('./order/service-order-form').then(({ ServiceOrderForm: ServiceOrder }) => ({ default: ServiceOrder })),
  checkoutViewOnly: () => import('./order/placed-order').then(({ PlacedOrder }) => ({ default: PlacedOrder })),
})
