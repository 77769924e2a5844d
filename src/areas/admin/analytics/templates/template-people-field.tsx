import type { TemplateTarget } from '~/data/reports/report'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { convertTagsToTargets, convertTemplateRulesToUserTagsModel } from './template-people'

interface Props {
  value: readonly TemplateTarget[]
  onChange(targets: TemplateTarget[]): void
}

/** Who may build reports on a template. */
export const TemplatePeopleField = ({ value, onChange }: Props) => (
  <UserTagsInput
    label={t('REPORTS.TEMPLATES.PEOPLE', 'Who may use it')}
    hint={t('REPORTS.TEMPLATES.PEOPLE_HINT', 'Without anybody here, everybody who makes reports may.')}
    options={{ searchType: 'user,usergroup', locationId: String(sessionService.getUserSession().currentNetworkId) }}
    model={convertTemplateRulesToUserTagsModel(value)}
    onChange={(tags) => onChange(convertTagsToTargets(tags))}
  />
)
