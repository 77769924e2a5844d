import type { ServerVisitorConfig, VisitorQuestion } from '~/data/visitors/visitor-settings'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { askToDelete } from '~/platform/ask-to-delete'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Of the questions that everybody is asked, these can be left open or not. By the values of the row's menu. */
const requirements: Readonly<Record<string, Partial<ServerVisitorConfig>>> = {
  photorequired: { isVisitorPhotoRequired: true },
  photooptional: { isVisitorPhotoRequired: false },
  emailrequired: { isVisitorEmailRequired: true },
  emailoptional: { isVisitorEmailRequired: false },
}

/** Answers whether it was saved. */
export const settleRequirement = async (value: string): Promise<boolean> => {
  const change = requirements[value]
  return change !== undefined && tellOutcome(visitorSettingsClient.patchConfiguration(change))
}

/** Asks first. Answers whether it is gone. */
export async function deleteQuestion({ id, displayName = '' }: VisitorQuestion): Promise<boolean> {
  const isSure = await askToDelete(
    t(
      'VISITORS.QUESTIONS.CONFIRM_DELETE',
      'You are about to delete the field <b>{{name}}</b>. Do you want to proceed?',
      { name: escapeHtml(displayName) },
    ),
  )
  return (
    isSure &&
    tellOutcome(
      visitorSettingsClient.deleteVisitorField(id),
      t('VISITORS.QUESTIONS.DELETED', 'The field has been deleted.'),
    )
  )
}

/** `order` counts from 0 among the account's own questions. Below that are those that everybody is asked. */
export async function moveQuestion({ id }: VisitorQuestion, order: number): Promise<void> {
  if (order < 0) {
    notificationHelper.showWarning(
      t('VISITORS.QUESTIONS.SYSTEM_FIRST', 'Custom fields are not allowed to appear before system fields'),
    )
    return
  }
  await tellOutcome(
    visitorSettingsClient.patchVisitorField(id, { order }),
    undefined,
    t('VISITORS.QUESTIONS.NOT_MOVED', 'Failed to update the field order. Please try again'),
  )
}
