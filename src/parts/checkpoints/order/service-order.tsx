import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { ServerCheckpoint as Checkpoint } from '~/data/reservations/checkpoint'
import type { ReservationRule } from '~/data/reservations/reservation-rule'
import { ancillaryApiService } from '~/data/workplace-services/ancillary-api-service'
import { writePrice } from '~/data/workplace-services/currency-formats'
import { groupMenuItemsByCategory, sortByLowerCaseName } from '~/data/workplace-services/menu-groups'
import type { CategoryItems, MenuItem } from '~/data/workplace-services/workplace-service'
import { Button } from '~/kit/buttons/button'
import { Pressable } from '~/kit/buttons/pressable'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { CountBadge } from '~/kit/media/badges'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { imagePreview } from '~/platform/requests/media-addresses'
import { serviceUtils } from '~/platform/requests/service-utils'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { Thumbnail } from '~/kit/media/thumbnail'
import { MenuItemDialog } from './menu-item-dialog'
import { MenuSection, MenuSkeleton } from './menu-section'
import { OrderCartPanel, writeItemCount } from './order-cart-panel'
import { createOrderStore } from './order-store'
import * as styles from './service-order.css'

interface Props {
  reservationId?: string
  checkpoint: Checkpoint
  rule: ReservationRule
  onLater(): void
  /** The order has arrived. */
  onOrder(): void
}

/** Orders from the menu of a service, for a reservation. */
export const ServiceOrder = observer(function ServiceOrder({
  reservationId,
  checkpoint,
  rule,
  onLater,
  onOrder,
}: Props) {
  const { value = {} } = rule
  const menu = useLoaded(() => readMenu(value.serviceId, value.menuId))
  const [{ cart, setAmount }] = useState(createOrderStore)
  const [chosen, setChosen] = useState<MenuItem>()
  const [open, setOpen] = useState<'item' | 'cart'>()
  const [isBusy, setIsBusy] = useState(false)

  function choose(item: MenuItem): void {
    setChosen(item)
    setOpen('item')
  }

  async function checkOut(): Promise<void> {
    setIsBusy(true)
    const items = cart.lines.map(({ id, name, amount, instructions }) => ({ id, name, amount, instructions }))
    try {
      await ancillaryApiService.createOrder({ reservationId, checkpointId: checkpoint.id, items })
    } catch {
      notificationHelper.showError(
        t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.NOT_ORDERED', 'Your order didn’t arrive. Please try again.'),
      )
      setIsBusy(false)
      return
    }
    setOpen(undefined)
    onOrder()
  }

  return (
    <>
      <ModalHeader subtitle={[value.serviceName, checkpoint.resource?.name].filter(Boolean).join(' · ')}>
        <span dir="auto">{rule.name || value.menuName || value.serviceName}</span>
      </ModalHeader>
      <ModalBody className={widerStack}>
        {menu.hasFailed ? (
          <LoadFailure
            text={t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.NOT_LOADED', 'The menu didn’t load.')}
            onTryAgain={menu.reload}
          />
        ) : (
          <Menu
            groups={menu.result}
            amountOf={(id) => cart.lines.find((line) => line.id === id)?.amount}
            onChoose={choose}
          />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" disabled={isBusy} onClick={onLater}>
          {t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.ORDER_LATER', 'Order later')}
        </Button>
        <Button disabled={cart.count === 0} onClick={() => setOpen('cart')}>
          {cart.count === 0
            ? t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.YOUR_ORDER', 'Your order')
            : [writeItemCount(cart.count), cart.total].filter(Boolean).join(' · ')}
        </Button>
      </ModalFooter>

      <OrderCartPanel
        show={open === 'cart'}
        orders={cart.lines}
        itemsCount={cart.count}
        totalPrice={cart.total}
        isBusy={isBusy}
        onClose={() => setOpen(undefined)}
        onAddItem={(line) => setAmount(line, line.amount + 1)}
        onRemoveItem={(line) => setAmount(line, line.amount - 1)}
        onMenuItemEditClick={choose}
        onCheckout={() => void checkOut()}
      />
      <MenuItemDialog
        show={open === 'item'}
        menuItem={chosen}
        orders={cart.lines}
        onClose={() => setOpen(undefined)}
        onAddItem={setAmount}
      />
    </>
  )
})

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
  const page = await serviceUtils.getAllItemsPaged(ancillaryApiService.getMenuItemByCategories, {
    serviceId,
    limit: 100,
  })
  const isOffered = ({ isInStock = true, menuIds }: MenuItem) =>
    isInStock && (!menuId || !menuIds || menuIds.includes(menuId))
  return groupMenuItemsByCategory([page])
    .map(({ categoryName, menuItems }) => ({
      categoryName,
      menuItems: sortByLowerCaseName(menuItems.filter(isOffered)),
    }))
    .filter(({ menuItems }) => menuItems.length > 0)
}
