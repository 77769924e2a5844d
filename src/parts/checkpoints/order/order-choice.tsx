import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import type { ServerCheckpoint as Checkpoint } from '~/data/reservations/rules/checkpoint'
import { Button } from '~/kit/buttons/button'
import { Checkbox } from '~/kit/fields/checkbox'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'

interface Props {
  menus: readonly Checkpoint[]
  /** Nobody has to order. */
  isOptional: boolean
  isBusy: boolean
  onOrderFoodModalChange(value: 'orderNow' | 'orderLater' | 'dontOrder', selectedMenus: Checkpoint[]): void
}

/** Whether people order now what a reservation offers, and from which menus. */
export const OrderChoice = observer(function OrderChoice({
  menus,
  isOptional,
  isBusy,
  onOrderFoodModalChange: choose,
}: Props) {
  const [selected, setSelected] = useState(menus)
  const toggle = (menu: Checkpoint) =>
    setSelected(menus.filter((one) => selected.includes(one) !== (one.id === menu.id)))
  return (
    <>
      <ModalHeader>
        {t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.ORDER_WITH', 'Would you like to order?')}
      </ModalHeader>
      <ModalBody className={wideStack}>
        {menus.length === 1 ? (
          <p dir="auto">{menus.map(nameOf)}</p>
        ) : (
          menus.map((menu) => (
            <Checkbox
              key={menu.id}
              label={<span dir="auto">{nameOf(menu)}</span>}
              checked={selected.includes(menu)}
              onChange={() => toggle(menu)}
            />
          ))
        )}
      </ModalBody>
      <ModalFooter>
        {isOptional && (
          <Button category="blind" disabled={isBusy} onClick={() => choose('dontOrder', [])}>
            {t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.DONT_ORDER', 'Don’t order')}
          </Button>
        )}
        <Button category="blind" disabled={isBusy} onClick={() => choose('orderLater', [])}>
          {t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.ORDER_LATER', 'Order later')}
        </Button>
        <Button loading={isBusy} disabled={selected.length === 0} onClick={() => choose('orderNow', [...selected])}>
          {t('EMPLOYEEAPP.RESERVATIONS.SERVICE_CHECKPOINT.ORDER_NOW', 'Order now')}
        </Button>
      </ModalFooter>
    </>
  )
})

const nameOf = ({ reservationRule: rule }: Checkpoint): string =>
  rule?.name || rule?.value?.menuName || (rule ? reservationHelper.getCheckpointName(rule) : '')
