/*
 * Shows who may use one template and saves changes to that alone. The template is read first, its
 * rules are turned into targets for the people field, and saving turns the targets back into
 * rules. Saving reads the template a second time, so that the edit is applied to the rules as they
 * stand then.
 */
import { useState } from 'react'
import type { ReportTemplate } from '~/data/reports/report'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { ReadFirst } from '~/parts/editing/read-first'
import { SaveFooter } from '~/parts/editing/save-footer'
import { byItem, repeatChange } from '~/platform/changes'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { findTemplateTargets, writeRules } from './template-people'
import { TemplatePeopleField } from './template-people-field'

type Props = DialogProps<'anlReportTemplateAssignPermissionsModal'>

/** Who may build reports on a template, also on one of the system. */
export default function AssignTemplatePermissions(dialog: Props) {
  // The dialog's model supplies just the id and the name; the rules come from the template that is
  // read.
  const { id, name } = dialog.resolve.model.template
  return (
    <ReadFirst
      title={name}
      read={() => reportingApiService.getReportTemplate(id)}
      failure={t('REPORTS.ERRORS.TEMPLATE', 'Error getting template. Please try again.')}
    >
      {(template) => <Permissions {...dialog} template={template} />}
    </ReadFirst>
  )
}

function Permissions({ template, close, dismiss }: Props & { template: ReportTemplate }) {
  const before = findTemplateTargets(template)
  const [targets, setTargets] = useState(before)
  const save = async () => {
    // Rules may have changed while the dialog was open. Writing the targets on screen as they are
    // would overwrite such changes.
    const current = await reportingApiService.getReportTemplate(template.id)
    // Takes the current targets together with the two ends of this edit, and matches people by
    // their value, since objects from two separate reads are never identical.
    const wanted = repeatChange(
      findTemplateTargets(current),
      { before, after: targets },
      byItem(({ value }) => value),
    )
    // Sends the rules on their own, so name, columns and criteria are not part of this request.
    await reportingApiService.saveReportTemplatePermissions(template.id, { rules: writeRules(wanted) })
  }
  return (
    <>
      <ModalHeader subtitle={template.name}>{t('REPORTS.TEMPLATES.PERMISSIONS', 'Permissions')}</ModalHeader>
      <ModalBody>
        <TemplatePeopleField value={targets} onChange={setTargets} />
      </ModalBody>
      <SaveFooter
        isChanged={targets !== before}
        save={save}
        onSaved={() => close()}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}
