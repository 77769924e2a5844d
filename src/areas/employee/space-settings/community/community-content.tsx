import { observer } from 'mobx-react-lite'
import type { Community, ContentKind, ContentPermission, ContentPermissionLevel } from '~/data/feeds/community'
import { Select } from '~/kit/fields/select'
import { FieldPair, PageSection } from '~/kit/layout/page-parts'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { byField } from '~/platform/changes'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { CommunityTabProps } from './community-tabs'
import { useCommunityDraft } from './use-community-draft'

/** Who may write what in a community. */
const CommunityContent = observer(function CommunityContent({ community }: CommunityTabProps) {
  const draft = useCommunityDraft(community, {
    read,
    joins: { contentPermission: byField() },
  })
  const { model } = draft
  const labels = getKindLabels()
  return (
    <PageSection title={t('EMPLOYEEAPP.COMMUNITY.SETTINGS.CONTENT.TITLE', 'Who may post')}>
      <div className={form}>
        <FieldPair>
          {kinds.map((kind) => (
            <ContentPermissionSelect
              key={kind}
              label={labels[kind]}
              value={model.contentPermission[kind]?.minimumPermission}
              onChange={(minimumPermission) =>
                change(model, { contentPermission: { ...model.contentPermission, [kind]: { minimumPermission } } })
              }
            />
          ))}
        </FieldPair>
      </div>
      <DraftSaveBar draft={draft} />
    </PageSection>
  )
})
export default CommunityContent

/** As it is where nobody has settled anything. */
const contentKindPermissionDefaults: Record<ContentKind, { minimumPermission: ContentPermissionLevel }> = {
  userPost: { minimumPermission: 'Member' },
  attachment: { minimumPermission: 'Member' },
  eventPost: { minimumPermission: 'Member' },
  poll: { minimumPermission: 'Member' },
  question: { minimumPermission: 'Member' },
  praise: { minimumPermission: 'Member' },
  page: { minimumPermission: 'Owner' },
  story: { minimumPermission: 'Owner' },
}
const kinds = Object.keys(contentKindPermissionDefaults) as ContentKind[]

const read = ({ contentPermission }: Community): { contentPermission: ContentPermission } => ({
  contentPermission: { ...contentKindPermissionDefaults, ...contentPermission },
})

interface SelectProps {
  label: string
  value: ContentPermissionLevel | undefined
  onChange(value: ContentPermissionLevel): void
}

function ContentPermissionSelect({ value, ...field }: SelectProps) {
  const options = getLevels()
  const isKnown = options.some((option) => option.value === value)
  return <Select {...field} options={options} value={isKnown && value ? value : 'Member'} />
}

const getLevels = (): { value: ContentPermissionLevel; label: string }[] => [
  { value: 'Disable', label: t('COMMON.LABELS.NOBODY', 'Nobody') },
  { value: 'Member', label: t('COMMON.LABELS.EVERYONE', 'Everyone') },
  {
    value: 'Moderator',
    label: t('EMPLOYEEAPP.COMMUNITY.SETTINGS.CONTENT.MODERATORS_AND_OWNERS', 'Moderators and owners'),
  },
  { value: 'Owner', label: t('EMPLOYEEAPP.COMMUNITY.SETTINGS.CONTENT.OWNERS_ONLY', 'Owners only') },
]

const getKindLabels = (): Record<ContentKind, string> => ({
  userPost: t('COMMON.RESOURCES.POSTS', 'Posts'),
  attachment: t('EMPLOYEEAPP.COMMUNITY.SETTINGS.CONTENT.ATTACHMENTS', 'Pictures and files'),
  eventPost: t('COMMON.RESOURCES.EVENTS', 'Events'),
  poll: t('COMMON.RESOURCES.POLLS', 'Polls'),
  question: t('COMMON.RESOURCES.QUESTIONS', 'Questions'),
  praise: t('COMMON.RESOURCES.PRAISES', 'Praise'),
  page: t('COMMON.RESOURCES.PAGES', 'Pages'),
  story: t('COMMON.RESOURCES.STORIES', 'Stories'),
})
