import { observer } from 'mobx-react-lite'
import type { Community } from '~/data/feeds/community'
import type { SettingEntry } from '~/data/feeds/feed-configuration'
import type { TopicSettings } from '~/data/feeds/topic'
import { Select } from '~/kit/fields/select'
import { PageSection } from '~/kit/layout/page-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { getAsAbove, getSocialNames, socialSettings } from '~/parts/feeds/social-names'
import { byField } from '~/platform/changes'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { CommunityTabProps } from './community-tabs'
import { useCommunityDraft } from './use-community-draft'

/** What members may do with the posts of a community. */
const CommunitySocial = observer(function CommunitySocial({ community }: CommunityTabProps) {
  const draft = useCommunityDraft(community, { read, joins: { configuration: byField() } })
  const { configuration } = draft.model
  const names = getSocialNames()
  return (
    <PageSection>
      <div className={`${wideStack} ${form}`}>
        {socialSettings.map((name) => (
          <InheritSwitchSelect
            key={name}
            label={names[name]}
            value={configuration[name]}
            defaultValue={community.configuration?.[name]?.defaultValue}
            onChange={(value) => change(draft.model, { configuration: { ...configuration, [name]: value } })}
          />
        ))}
      </div>
      <DraftSaveBar draft={draft} />
    </PageSection>
  )
})
export default CommunitySocial

/** Communities store these; "On" and "Off" come from older ones, and mean the same. */
type Switch = 'Undefined' | 'AlwaysOn' | 'AlwaysOff'

const read = ({ configuration }: Community): { configuration: Record<keyof TopicSettings, Switch> } => ({
  configuration: {
    reaction: readSwitch(configuration?.reaction),
    comment: readSwitch(configuration?.comment),
    share: readSwitch(configuration?.share),
  },
})

function readSwitch(entry: Pick<SettingEntry, 'value'> | undefined): Switch {
  if (entry?.value === 'On' || entry?.value === 'AlwaysOn') return 'AlwaysOn'
  return entry?.value === 'Off' || entry?.value === 'AlwaysOff' ? 'AlwaysOff' : 'Undefined'
}

interface Props {
  label: string
  value: Switch
  /** What holds in the whole organisation. */
  defaultValue: SettingEntry['defaultValue'] | undefined
  onChange(value: Switch): void
}

function InheritSwitchSelect({ label, value, defaultValue = 'On', onChange }: Props) {
  // What is settled for all communities can't be changed in one.
  const isReadOnly = defaultValue.startsWith('Always')
  return (
    <Select
      label={label}
      hint={
        isReadOnly
          ? t('EMPLOYEEAPP.COMMUNITY.SETTINGS.SOCIAL.FIXED', 'Your organization has settled this for everybody.')
          : undefined
      }
      disabled={isReadOnly}
      value={isReadOnly ? 'Undefined' : value}
      options={[
        getAsAbove(defaultValue),
        { value: 'AlwaysOn', label: t('COMMON.ACTIONS.ON', 'On') },
        { value: 'AlwaysOff', label: t('COMMON.ACTIONS.OFF', 'Off') },
      ]}
      onChange={onChange}
    />
  )
}
