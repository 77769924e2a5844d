import { Minus, Pencil, Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { writePrice } from '~/data/workplace-services/currency-formats'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Thumbnail } from '~/kit/media/thumbnail'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import type { OrderLine } from './order-store'
import * as styles from './service-order.css'

interface Props {
  show?: boolean
  orders: readonly OrderLine[]
  itemsCount: number
  totalPrice: string
  /** The order is on its way. */
  isBusy: boolean
  onClose(): void
  onAddItem(line: OrderLine): void
  onRemoveItem(line: OrderLine): void
  onMenuItemEditClick(line: OrderLine): void
  onCheckout(): void
}

/** What somebody is about to order. */
export const OrderCartPanel = observer(function OrderCartPanel({
  show = false,
  orders,
  itemsCount,
  totalPrice,
  isBusy,
  onClose,
  onCheckout,
  ...actions
}: Props) {
  return (
    <Modal show={show} onClose={onClose}>
      <ModalHeader
        subtitle={itemsCount > 0 ? [writeItemCount(itemsCount), totalPrice].filter(Boolean).join(' · ') : undefined}
      >
        {t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.YOUR_ORDER', 'Your order')}
      </ModalHeader>
      <ModalBody>
        {itemsCount > 0 ? (
          <ul>
            {orders.map((line) => (
              <OrderCartLine key={line.id} line={line} isBusy={isBusy} {...actions} />
            ))}
          </ul>
        ) : (
          <EmptyState
            text={t(
              'EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.CART_EMPTY',
              'What you choose from the menu appears here.',
            )}
          />
        )}
      </ModalBody>
      {itemsCount > 0 && (
        <ModalFooter growButtons>
          <Button loading={isBusy} onClick={onCheckout}>
            {t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.CHECKOUT', 'Order')}
          </Button>
        </ModalFooter>
      )}
    </Modal>
  )
})

export const writeItemCount = (count: number): string =>
  t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.ITEM_COUNT', '{{count | one: # item | other: # items}}', { count })

interface LineProps extends Pick<Props, 'isBusy' | 'onAddItem' | 'onRemoveItem' | 'onMenuItemEditClick'> {
  line: OrderLine
}

const OrderCartLine = observer(function OrderCartLine({
  line,
  isBusy,
  onAddItem,
  onRemoveItem,
  onMenuItemEditClick,
}: LineProps) {
  const { name, photo, price, amount, instructions } = line
  const button = { category: 'blind', size: 'small', disabled: isBusy } as const
  return (
    <li className={styles.line}>
      {photo && <Thumbnail imageSrc={imagePreview(photo.contentId, 'image-thumb')} size={48} />}
      <span className={styles.words}>
        <b className={styles.name} dir="auto">
          {name}
        </b>
        {price && price.amount > 0 && <span className={styles.detail}>{writePrice(price, amount)}</span>}
        {instructions && (
          <span className={styles.detail} dir="auto">
            {instructions}
          </span>
        )}
      </span>
      <span className={styles.counter}>
        <IconButton
          {...button}
          icon={Pencil}
          aria-label={t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.EDIT', 'Change {{name}}', { name })}
          onClick={() => onMenuItemEditClick(line)}
        />
        <IconButton
          {...button}
          icon={Minus}
          aria-label={t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.LESS', 'One {{name}} less', { name })}
          onClick={() => onRemoveItem(line)}
        />
        <span className={styles.amount} aria-live="polite">
          {amount}
        </span>
        <IconButton
          {...button}
          icon={Plus}
          aria-label={t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.MORE', 'One {{name}} more', { name })}
          onClick={() => onAddItem(line)}
        />
      </span>
    </li>
  )
})
