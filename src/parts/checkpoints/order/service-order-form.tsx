import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { reservationClient } from '~/data/reservations/bookings/reservation-client'
import type { ServerCheckpoint as Checkpoint } from '~/data/reservations/rules/checkpoint'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ancillaryApiService } from '~/data/workplace-services/ancillary-api-service'
import { writePrice } from '~/data/workplace-services/currency-formats'
import { sortByLowerCaseName } from '~/data/workplace-services/menu-groups'
import type { CategoryItems, MenuItem, ServiceOrder as PlacedOrder } from '~/data/workplace-services/workplace-service'
import { Button } from '~/kit/buttons/button'
import { Pressable } from '~/kit/buttons/pressable'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { CountBadge } from '~/kit/media/badges'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { saveOnce } from '~/platform/requests/lost-answers'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { Thumbnail } from '~/kit/media/thumbnail'
import { type SetGuard, useDialogGuard } from '../dialog-guard'
import { MenuItemDialog } from './menu-item-dialog'
import { MenuSection, MenuSkeleton } from './menu-section'
import { OrderCartPanel, writeItemCount } from './order-cart-panel'
import { createOrderStore } from './order-store'
import { useServiceCheckpointLayout } from './use-service-checkpoint-layout'
import * as styles from './service-order.css'

export interface ServiceOrderProps {
  reservationId?: string
  checkpoint: Checkpoint
  rule: ReservationRule
  /** Sets the guard of the dialog around it. */
  guard?: SetGuard
  onLater(): void
  /** The order has arrived. */
  onOrder(): void
}

/** Orders from the menu of a service, for a reservation. It belongs into a dialog. */
export const ServiceOrderForm = observer(function ServiceOrder({
  reservationId,
  checkpoint,
  rule,
  guard,
  onLater,
  onOrder,
}: ServiceOrderProps) {
  const { value = {} } = rule
  const menu = useLoaded(() => readMenu(value.serviceId, value.menuId))
  const [{ cart, setAmount }] = useState(createOrderStore)
  const [isBusy, setIsBusy] = useState(false)
  const [order] = useState(() => saveOnce(ancillaryApiService.createOrder, findOrder))
  const layout = useServiceCheckpointLayout()
  const { showCheckout, setShowCheckout, showMenuItemModal, setShowMenuItemModal, onMenuItemClick } = layout
  useDialogGuard(guard, cart.count > 0)

  async function orderLater(): Promise<void> {
    if (cart.count > 0 && !(await askToLeave())) return
    guard?.(undefined)
    onLater()
  }

  async function checkOut(): Promise<void> {
    setIsBusy(true)
    const items = cart.lines.map(({ id, name, amount, instructions }) => ({ id, name, amount, instructions }))
    try {
      await order({ reservationId, checkpointId: checkpoint.id, items })
    } catch {
      notificationHelper.showError(
        t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.NOT_ORDERED', 'Your order didn’t go through. Please try again.'),
      )
      setIsBusy(false)
      return
    }
    setShowCheckout(false)
    guard?.(undefined)
    onOrder()
  }

  return (
    <>
      <ModalHeader subtitle={[value.serviceName, checkpoint.resource?.name].filter(Boolean).join(' · ')}>
        <span dir="auto">{rule.name || value.menuName || value.serviceName}</span>
      </ModalHeader>
      <ModalBody className={widerStack}>
        <span ref={layout.top} hidden />
        {menu.hasFailed ? (
          <LoadFailure
            text={t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.NOT_LOADED', 'The menu didn’t load.')}
            onTryAgain={menu.reload}
          />
        ) : (
          <Menu
            groups={menu.result}
            amountOf={(id) => cart.lines.find((line) => line.id === id)?.amount}
            onChoose={onMenuItemClick}
          />
        )}
      </ModalBody>
      <div className={layout.elementFixed ? styles.fixedFoot : undefined}>
        <ModalFooter>
          <Button category="blind" disabled={isBusy} onClick={() => void orderLater()}>
            {t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.ORDER_LATER', 'Order later')}
          </Button>
          <Button disabled={cart.count === 0} onClick={() => setShowCheckout(true)}>
            {cart.count === 0
              ? t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.YOUR_ORDER', 'Your order')
              : [writeItemCount(cart.count), cart.total].filter(Boolean).join(' · ')}
          </Button>
        </ModalFooter>
      </div>

      <OrderCartPanel
        show={showCheckout && !showMenuItemModal}
        orders={cart.lines}
        itemsCount={cart.count}
        totalPrice={cart.total}
        isBusy={isBusy}
        onClose={() => setShowCheckout(false)}
        onAddItem={(line) => setAmount(line, line.amount + 1)}
        onRemoveItem={(line) => setAmount(line, line.amount - 1)}
        onMenuItemEditClick={onMenuItemClick}
        onCheckout={() => void checkOut()}
      />
      <MenuItemDialog
        show={showMenuItemModal}
        menuItem={layout.menuToShow}
        orders={cart.lines}
        onClose={() => setShowMenuItemModal(false)}
        onAddItem={setAmount}
      />
    </>
  )
})

/** What has been ordered at a checkpoint, if the order has arrived. */
async function findOrder({ reservationId, checkpointId }: Omit<PlacedOrder, 'id'>): Promise<PlacedOrder | undefined> {
  const reservation = reservationId ? await reservationClient.getReservation(reservationId) : undefined
  const { response } =
    reservation?.events.flatMap((event) => event.completedCheckpoints).find(({ id }) => id === checkpointId) ?? {}
  return response?.orderId ? ancillaryApiService.getOrder(response.orderId) : undefined
}

interface MenuProps {
  groups: CategoryItems[] | undefined
  amountOf(id: string): number | undefined
  onChoose(item: MenuItem): void
}

const Menu = observer(function Menu({ groups, amountOf, onChoose }: MenuProps) {
  if (!groups) return <MenuSkeleton />
  if (groups.length === 0) {
    return (
      <EmptyState
        text={t(
          'EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.NO_MENU',
          'There is nothing to order right now. Try again later.',
        )}
      />
    )
  }
  return groups.map(({ categoryName, menuItems }) => (
    <MenuSection key={categoryName} title={categoryName}>
      {menuItems.map((item) => {
        const amount = amountOf(item.id)
        return (
          <Pressable key={item.id} className={styles.tile} onClick={() => onChoose(item)}>
            {item.photo && <Thumbnail imageSrc={imagePreview(item.photo.contentId, 'image-thumb')} size={56} />}
            <span className={styles.words}>
              <b className={styles.name} dir="auto">
                {item.name}
              </b>
              {item.price && item.price.amount > 0 && <span className={styles.detail}>{writePrice(item.price)}</span>}
            </span>
            {amount && (
              <CountBadge status="neutral" size="large">
                {amount}
              </CountBadge>
            )}
          </Pressable>
        )
      })}
    </MenuSection>
  ))
})

/** What the service has now of that menu; without one, of all its menus. */
async function readMenu(serviceId: string | undefined, menuId: string | undefined): Promise<CategoryItems[]> {
  const [groups, offered] = await Promise.all([
    ancillaryApiService.getAllItemsByCategory({ serviceId }),
    ancillaryApiService.getAllMenuItems({ serviceId, menuId, isInStock: true }),
  ])
  const ids = new Set(offered.map(({ id }) => id))
  const isOffered = ({ id }: MenuItem) => ids.has(id)
  return groups
    .map(({ categoryName, menuItems }) => ({
      categoryName,
      menuItems: sortByLowerCaseName(menuItems.filter(isOffered)),
    }))
    .filter(({ menuItems }) => menuItems.length > 0)
}
