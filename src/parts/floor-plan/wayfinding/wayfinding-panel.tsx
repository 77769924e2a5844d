import { Accessibility, ArrowLeft, ArrowRight, SlidersHorizontal } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { ComboBox } from '~/kit/fields/combo-box'
import { MatchedText } from '~/kit/fields/suggestion-list'
import { Switch } from '~/kit/fields/switch'
import { Icon } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { grow } from '~/kit/styles/arranging.css'
import { cutOff, soft } from '~/kit/styles/text.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { modalService } from '~/platform/dialogs'
import { isNamedLike } from '~/platform/texts/plain-words'
import { t } from '~/platform/texts/texts'
import type { WalkablePlace } from './building-map'
import type { End, Pathfinding } from './pathfinding'
import * as styles from './wayfinding-panel.css'

interface Props {
  pathfinding: Pathfinding
}

/** Where people are and where they want to go, and the way in words. The line itself is on the plan. */
export default observer(function WayfindingPanel({ pathfinding }: Props) {
  const { noDirectionMessage } = pathfinding.state
  return (
    <section aria-label={t('EMPLOYEEAPP.RESERVATIONS.MAP.WAYFINDING', 'Find the way')} className={styles.panel}>
      <div className={styles.ends}>
        <EndField pathfinding={pathfinding} end="from" />
        <EndField pathfinding={pathfinding} end="to" />
      </div>
      <Preferences pathfinding={pathfinding} />
      <div role="status" className={styles.answer}>
        {noDirectionMessage ? (
          <p className={styles.message}>{noDirectionMessage}</p>
        ) : (
          <Legs pathfinding={pathfinding} />
        )}
      </div>
    </section>
  )
})

const labels: Readonly<Record<End, { label: () => string; placeholder: () => string }>> = {
  from: {
    label: () => t('EMPLOYEEAPP.RESERVATIONS.MAP.FROM', 'From'),
    placeholder: () => t('EMPLOYEEAPP.RESERVATIONS.MAP.WHERE_ARE_YOU', 'Where are you?'),
  },
  to: {
    label: () => t('EMPLOYEEAPP.RESERVATIONS.MAP.TO', 'To'),
    placeholder: () => t('EMPLOYEEAPP.RESERVATIONS.MAP.WHERE_TO', 'Where do you want to go?'),
  },
}

/** People type a place's name, or pick it on the plan. */
const EndField = observer(function EndField({ pathfinding, end }: Props & { end: End }) {
  const { state, map, choose, updateActiveResourceInput } = pathfinding
  const isTaken = ({ id }: WalkablePlace) => id === state.from?.id || id === state.to?.id
  const findPlaces = (text: string) =>
    map.get().places.filter((place) => isNamedLike(place.name, text) && !isTaken(place))
  const explainNothing = (keyword: string) => {
    const { from, to } = state
    if (from && isNamedLike(from.name, keyword)) {
      return t('EMPLOYEEAPP.RESERVATIONS.MAP.IS_START', 'The way begins at “{{name}}”.', { name: from.name ?? '' })
    }
    if (to && isNamedLike(to.name, keyword)) {
      return t('EMPLOYEEAPP.RESERVATIONS.MAP.IS_DESTINATION', 'The way leads to “{{name}}”.', { name: to.name ?? '' })
    }
    return t('EMPLOYEEAPP.RESERVATIONS.LABELS.NO_RESOURCE_MATCHING_KEYWORD', 'No place here is called “{{keyword}}”.', {
      keyword,
    })
  }
  return (
    <div className={styles.end} onFocus={() => updateActiveResourceInput(end)}>
      <ComboBox<WalkablePlace>
        aria-label={labels[end].label()}
        mobileLabel={labels[end].placeholder()}
        placeholder={labels[end].placeholder()}
        value={state[end]}
        onChange={(place) => choose(end, place && 'floorId' in place ? place : null)}
        allowEmptyValue
        renderStart={() => <span className={styles.mark}>{labels[end].label()}</span>}
        retrieveItemsAsync={(text) => Promise.resolve(findPlaces(text))}
        renderItem={(place, typed) => <PlaceRow place={place} typed={typed} />}
        emptyText={explainNothing}
      />
    </div>
  )
})

function PlaceRow({ place, typed }: { place: WalkablePlace; typed: string }) {
  const icon = translateMapsPoi(place.subType, 'icon')
  return (
    <>
      {icon && <Icon path={icon} />}
      <bdi className={`${grow} ${cutOff}`}>
        <MatchedText text={place.name ?? ''} typed={typed} />
      </bdi>
      <span className={`${soft} ${cutOff}`}>{place.floorName}</span>
    </>
  )
}

/** On a phone, the plan needs the room. */
const Preferences = observer(function Preferences({ pathfinding }: Props) {
  const { avoidStairs } = pathfinding.state
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  if (isDesk) return <AvoidStairs checked={avoidStairs} onChange={pathfinding.avoidStairs} className={styles.stairs} />

  const onMobileFilterBtnClick = () =>
    modalService.open({
      component: 'pathfindingFilterMobileModal',
      windowClass: 'mobile-drawer-modal',
      resolve: {
        model: { avoidStairs, onChange: (changed) => pathfinding.avoidStairs(changed.avoidStairs) },
      },
    })
  return (
    <IconButton
      category="raised"
      icon={avoidStairs ? Accessibility : SlidersHorizontal}
      iconA11yMessage={t('EMPLOYEEAPP.RESERVATIONS.MAP.WAY_PREFERENCES', 'Which ways do you prefer?')}
      counter={avoidStairs ? 1 : 0}
      aria-haspopup="dialog"
      onClick={onMobileFilterBtnClick}
    />
  )
})

interface AvoidStairsProps {
  checked: boolean
  onChange: (avoidStairs: boolean) => void
  className?: string
}

export const AvoidStairs = (properties: AvoidStairsProps) => (
  <Switch {...properties} label={t('EMPLOYEEAPP.RESERVATIONS.MAP.AVOID_STAIRS', 'Avoid stairs')} />
)

/** Which part of the way is on the plan, and the button to the other one. */
const Legs = observer(function Legs({ pathfinding }: Props) {
  const { legs, currentLeg } = pathfinding.state
  const [leg, other] = [legs[currentLeg], legs[1 - currentLeg]]
  if (!leg || !other) return null
  const isFirst = currentLeg === 0
  const names = { floor: leg.from.floorName, from: leg.from.name ?? '', to: leg.to.name ?? '' }
  return (
    <div className={styles.leg}>
      <p className={styles.message}>
        {isFirst
          ? t('EMPLOYEEAPP.RESERVATIONS.MAP.FIRST_LEG', '{{floor}}: walk to “{{to}}”', names)
          : t('EMPLOYEEAPP.RESERVATIONS.MAP.SECOND_LEG', '{{floor}}: from “{{from}}” to “{{to}}”', names)}
      </p>
      <Button
        category={isFirst ? 'primary' : 'raised'}
        size="small"
        icon={isFirst ? ArrowRight : ArrowLeft}
        onClick={() => void pathfinding.showLeg(1 - currentLeg)}
      >
        {isFirst
          ? t('EMPLOYEEAPP.RESERVATIONS.MAP.GO_ON', 'Go on: {{floor}}', { floor: other.from.floorName })
          : t('EMPLOYEEAPP.RESERVATIONS.MAP.GO_BACK', 'Back to {{floor}}', { floor: other.from.floorName })}
      </Button>
    </div>
  )
})
