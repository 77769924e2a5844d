import { useState } from 'react'
import { writePrice } from '~/data/workplace-services/currency-formats'
import type { MenuItem } from '~/data/workplace-services/workplace-service'
import { Button } from '~/kit/buttons/button'
import { NumberField } from '~/kit/fields/number-field'
import { TextArea } from '~/kit/fields/text-area'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { wideStack } from '~/kit/styles/arranging.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import type { OrderLine } from './order-store'
import * as styles from './service-order.css'

interface Props {
  menuItem: MenuItem | undefined
  show: boolean
  /** What is in the cart already. */
  orders: readonly OrderLine[]
  onClose(): void
  onAddItem(menuItem: MenuItem, amount: number, instructions: string): void
}

/** How many of something, and what the kitchen should know. */
export function MenuItemDialog({ menuItem, show, orders, onClose, onAddItem }: Props) {
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  return (
    <Modal
      show={show}
      onClose={onClose}
      size="small"
      overlayType={isDesk ? 'blurred' : 'translucid'}
      hasOverlayButton={Boolean(menuItem?.photo)}
    >
      {menuItem && (
        <MenuItemDetail
          menuItem={menuItem}
          ordered={orders.find(({ id }) => id === menuItem.id)}
          onAdd={(amount, instructions) => {
            onAddItem(menuItem, amount, instructions)
            onClose()
          }}
        />
      )}
    </Modal>
  )
}

interface DetailProps {
  menuItem: MenuItem
  ordered: OrderLine | undefined
  onAdd(amount: number, instructions: string): void
}

function MenuItemDetail({ menuItem, ordered, onAdd }: DetailProps) {
  const [amount, setAmount] = useState(ordered?.amount ?? 1)
  const [instructions, setInstructions] = useState(ordered?.instructions ?? '')
  const { name, photo, price } = menuItem
  const cost = price?.amount ? writePrice(price, amount) : undefined
  const add = ordered ? t('COMMON.ACTIONS.UPDATE', 'Update') : t('COMMON.ACTIONS.ADD', 'Add')
  return (
    <>
      {photo && <img className={styles.photo} src={imagePreview(photo.contentId, 'image-mid')} alt="" />}
      <ModalHeader subtitle={price?.amount ? writePrice(price) : undefined}>
        <span dir="auto">{name}</span>
      </ModalHeader>
      <ModalBody className={wideStack}>
        <NumberField
          label={t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.AMOUNT', 'How many?')}
          value={amount}
          min={1}
          max={999}
          onChange={(number) => setAmount(number ?? 1)}
        />
        <TextArea
          label={t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.INSTRUCTIONS', 'Special requests')}
          placeholder={t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.INSTRUCTIONS_HINT', 'Allergies, for example')}
          value={instructions}
          maxLength={500}
          onChange={(event) => setInstructions(event.target.value)}
        />
      </ModalBody>
      <ModalFooter growButtons>
        <Button onClick={() => onAdd(amount, instructions.trim())}>{[add, cost].filter(Boolean).join(' · ')}</Button>
      </ModalFooter>
    </>
  )
}
