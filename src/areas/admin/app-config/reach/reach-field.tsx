import { observer } from 'mobx-react-lite'
import type { OwnPlace } from '~/data/locations/own-places'
import { RadioGroup } from '~/kit/fields/radio-group'
import { stack } from '~/kit/styles/arranging.css'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { useNamedTargets } from './known-targets'
import { mayChangeForEverybody, type ChosenReach } from './reach'

interface Props {
  reach: ChosenReach
  /** All that the signed-in person looks after. */
  places: OwnPlace[]
  onChange(reach: ChosenReach): void
}

/** Whether something is for everybody, or for whom. */
export const ReachField = observer(function ReachField({ reach, places, onChange }: Props) {
  const targets = useNamedTargets(reach.targets)
  const label = t('APPCONFIG.REACH.LABEL', 'Who sees it')
  return (
    <div className={stack}>
      <RadioGroup
        label={label}
        options={[
          {
            value: 'All',
            label: t('APPCONFIG.REACH.EVERYBODY_AT', 'Everybody at {{place}}', {
              place: arrayToLabel(places.map(({ name }) => name)),
            }),
          },
          { value: 'Specific', label: t('APPCONFIG.REACH.SOME', 'Only some') },
        ]}
        value={reach.isForAll ? 'All' : 'Specific'}
        onChange={(chosen) => onChange({ ...reach, isForAll: chosen === 'All' })}
      />
      {!reach.isForAll && (
        <UserTagsInput
          aria-label={label}
          options={{
            searchType: mayChangeForEverybody() ? 'user,usergroup,audience,network' : 'network',
            topLocations: places,
          }}
          model={targets}
          onChange={(chosen) => onChange({ ...reach, targets: chosen })}
        />
      )}
    </div>
  )
})
