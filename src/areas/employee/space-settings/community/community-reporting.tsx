import { observer } from 'mobx-react-lite'
import type { Community, CommunityReporting as Reporting } from '~/data/feeds/community'
import { NumberField } from '~/kit/fields/number-field'
import { RadioGroup } from '~/kit/fields/radio-group'
import { PageSection } from '~/kit/layout/page-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { byField } from '~/platform/changes'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { CommunityTabProps } from './community-tabs'
import { useCommunityDraft } from './use-community-draft'

/** What happens to a post that members report. */
const CommunityReporting = observer(function CommunityReporting({ community }: CommunityTabProps) {
  const draft = useCommunityDraft(community, { read, joins: { reporting: byField() } })
  const { reporting } = draft.model
  const { postReportWorkflow = 'BlockPost', postReportThreshold = null } = reporting
  const set = (changed: Reporting) => change(draft.model, { reporting: { ...reporting, ...changed } })
  const needsThreshold = postReportWorkflow === 'ThresholdRemove'
  return (
    <PageSection title={t('EMPLOYEEAPP.COMMUNITY.SETTINGS.REPORTING.TITLE', 'Reported posts')}>
      <div className={`${widerStack} ${form}`}>
        <RadioGroup
          label={t('EMPLOYEEAPP.COMMUNITY.SETTINGS.REPORTING.ACTION', 'When somebody reports a post')}
          options={getReportingActions()}
          value={postReportWorkflow}
          onChange={(workflow) =>
            set({
              postReportWorkflow: workflow,
              ...(workflow === 'ThresholdRemove' && { postReportThreshold: postReportThreshold ?? usualThreshold }),
            })
          }
        />
        {needsThreshold && (
          <NumberField
            label={t('EMPLOYEEAPP.COMMUNITY.SETTINGS.REPORTING.THRESHOLD', 'How many reports it takes')}
            min={1}
            max={100}
            value={postReportThreshold}
            onChange={(number) => set({ postReportThreshold: number ?? undefined })}
          />
        )}
      </div>
      <DraftSaveBar draft={draft} isDisabled={needsThreshold && !postReportThreshold} />
    </PageSection>
  )
})
export default CommunityReporting

const usualThreshold = 3

const read = ({ reporting }: Community): { reporting: Reporting } => ({ reporting: { ...reporting } })

const getReportingActions = () => [
  {
    value: 'FlagPost' as const,
    label: t('EMPLOYEEAPP.COMMUNITY.SETTINGS.REPORTING.KEEP_WAIT_APPROVAL', 'It stays until a moderator decides'),
  },
  {
    value: 'BlockPost' as const,
    label: t('EMPLOYEEAPP.COMMUNITY.SETTINGS.REPORTING.REMOVE_AUTOMATICALLY', 'It is removed until then'),
  },
  {
    value: 'ThresholdRemove' as const,
    label: t('EMPLOYEEAPP.COMMUNITY.SETTINGS.REPORTING.REMOVE_AFTER_THRESHOLD', 'It is removed after some reports'),
  },
]
