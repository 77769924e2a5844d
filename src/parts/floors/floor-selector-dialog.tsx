import { OptionList } from '~/kit/fields/option-list'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { offer } from './floor-pills'

/** The floors of a building below each other, for phones and for tall houses. */
export default function FloorSelectorDialog({ resolve, close }: DialogProps<'floorSelectorMobileModal'>) {
  const { floors, currentFloor, visibleFloorIds } = resolve.model
  const offered = offer(floors, visibleFloorIds)
  const title = t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHOOSE_FLOOR', 'Which floor?')
  const selectFloor = (id: string) => {
    const floor = offered.find((one) => one.id === id)
    if (floor) close(floor)
  }
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody>
        <OptionList
          aria-label={title}
          options={offered.map(({ id, name }) => ({ value: id, label: name }))}
          selectionMode="single"
          disallowEmptySelection
          selectedKeys={currentFloor ? [currentFloor.id] : []}
          onSelectionChange={(keys) => selectFloor(keys === 'all' ? '' : String([...keys][0] ?? ''))}
        />
      </ModalBody>
    </>
  )
}
