import { Button } from '~/kit/buttons/button'
import { useWidth } from '~/kit/layout/use-width'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import * as styles from './floor-pills.css'

/** What people see of a floor that they can choose. */
export interface FloorChoice {
  id: string
  name: string
  floorNumber?: number
}

interface Props<Floor extends FloorChoice> {
  /** In the order in which they are shown. */
  floors: readonly Floor[]
  /** The floor on show. */
  floor?: FloorChoice | null
  /** Only these are offered; all without them. */
  visibleFloorIds?: readonly string[]
  onSelect: (floor: Floor) => void
}

/** The floors of a building, one of them chosen. Where they don't fit side by side, a list opens. */
export function FloorPills<Floor extends FloorChoice>({ floors, floor, visibleFloorIds, onSelect }: Props<Floor>) {
  const { ref: room, width: roomWidth } = useWidth()
  const { ref: pills, width: pillsWidth } = useWidth()
  const offered = offer(floors, visibleFloorIds)
  if (offered.length < 2) return null

  // `useWidth` leaves out the padding.
  const isTooWide = roomWidth > 0 && pillsWidth + 8 > roomWidth
  const choose = async () => {
    const chosen = await modalService.ask({
      component: 'floorSelectorMobileModal',
      size: 'sm',
      resolve: { model: { floors, currentFloor: floor, visibleFloorIds } },
    })
    const found = offered.find(({ id }) => id === chosen?.id)
    if (found) onSelect(found)
  }
  const writeShort = shortNames(offered)
  return (
    <div ref={room} className={styles.room}>
      <div
        ref={pills}
        role="group"
        aria-label={t('COMMON.LABELS.FLOOR', 'Floor')}
        className={`${styles.pills} ${isTooWide ? styles.tooWide : ''}`}
      >
        {offered.map((one) => (
          <button
            key={one.id}
            type="button"
            aria-pressed={one.id === floor?.id}
            aria-label={one.name}
            title={one.name}
            className={styles.pill}
            onClick={() => onSelect(one)}
          >
            {writeShort(one)}
          </button>
        ))}
      </div>
      {isTooWide && (
        <Button category="raised" size="small" dropdown className={styles.opener} onClick={() => void choose()}>
          <bdi className={styles.openerText}>{floor?.name ?? t('COMMON.LABELS.FLOOR', 'Floor')}</bdi>
        </Button>
      )}
    </div>
  )
}

export const offer = <Floor extends FloorChoice>(floors: readonly Floor[], visibleFloorIds: readonly string[] = []) =>
  visibleFloorIds.length > 0 ? floors.filter(({ id }) => visibleFloorIds.includes(id)) : floors

/** Their numbers, where those tell them apart. */
function shortNames(floors: readonly FloorChoice[]): (floor: FloorChoice) => string {
  const numbers = new Set(floors.flatMap(({ floorNumber }) => floorNumber ?? []))
  return numbers.size === floors.length ? ({ floorNumber }) => String(floorNumber) : ({ name }) => name
}
