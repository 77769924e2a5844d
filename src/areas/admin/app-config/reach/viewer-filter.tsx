import { Eye } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { findHighestPlaces } from '~/data/locations/own-places'
import type { TargetTag } from '~/data/targets/target'
import { useLoaded } from '~/kit/layout/use-loaded'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { t } from '~/platform/texts/texts'
import { useNamedTargets } from './known-targets'
import { picker } from './reach.css'
import { readViewer, writeViewer } from './viewer'

interface Props {
  value: ListQuery
  onChange(query: ListQuery): void
}

/** Narrows a list to what a person, a group or the people of a place see. */
export const ViewerFilter = observer(function ViewerFilter({ value: query, onChange }: Props) {
  const chosen = readViewer(query)
  const [viewer] = useNamedTargets(chosen ? [chosen] : [])
  const pickViewer = (close: () => void) => (
    <div className={picker}>
      <ViewerField
        autoFocus
        viewer={viewer}
        onChange={(next) => {
          if (next) close()
          onChange({ ...query, filters: writeViewer(next) })
        }}
      />
    </div>
  )
  return (
    <PanelFilter
      icon={Eye}
      name={viewer?.name ?? t('APPCONFIG.REACH.SEEN_BY', 'Seen by')}
      isOn={viewer !== undefined}
      title={t('APPCONFIG.REACH.WHO_SEES', 'What does somebody see?')}
      picker={pickViewer}
    />
  )
})

interface FieldProps {
  viewer: TargetTag | undefined
  onChange(viewer: TargetTag | undefined): void
  label?: string
  autoFocus?: boolean
}

/** A person, a group or a place. */
export function ViewerField({ viewer, onChange, label, autoFocus }: FieldProps) {
  const { result: topLocations } = useLoaded(findHighestPlaces)
  return (
    <UserTagsInput
      autoFocus={autoFocus}
      label={label}
      aria-label={label ? undefined : t('APPCONFIG.REACH.WHO_SEES', 'What does somebody see?')}
      options={{ searchType: 'user,usergroup,network', maxUsers: 1, topLocations }}
      model={viewer ? [viewer] : []}
      onChange={([chosen]) => onChange(chosen)}
    />
  )
}
