/*
 * Asks for the name of a new choice, or for a new name of an existing one. The typed text is
 * trimmed once, and that result decides whether there is something to save, whether leaving needs
 * a question and what is sent. An item with an id is patched, anything else is created, and a
 * successful save closes the dialog.
 */
import { useEffect, useState } from 'react'
import { Input } from '~/kit/fields/input'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { SaveFooter } from '~/parts/editing/save-footer'
import type { DialogProps } from '~/platform/dialogs'
import { saveOnce } from '~/platform/requests/lost-answers'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { type ChoiceCategory, choiceKinds } from './choice-kinds'

/** What a type of visitors or a purpose of visits is called. What visits keep of it, its key, stays. */
export default function VisitorsSettingsTypePurposeEdit({
  resolve: { model },
  close,
  dismiss,
  guard,
}: DialogProps<'visitorsSettingsTypePurposeEdit'>) {
  const { item, category } = model
  const [typed, setTyped] = useState(item?.label ?? '')
  // Made once by the lazy initial state, so each further try in this dialog goes through the same
  // wrapped function and not through one made anew at every drawing.
  const [create] = useState(() => createChoiceOnce(category))
  const label = typed.trim()
  // Compared after trimming: a space added to "Guest" is no change, and for a new choice blanks
  // alone count as nothing typed.
  const isChanged = label !== (item?.label ?? '')
  // Runs again when `isChanged` flips, so the question about leaving is set with the first real
  // change and taken back when the old name is restored.
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  const { column, add } = choiceKinds[category].getTexts()
  return (
    <>
      <ModalHeader>{item ? column : add}</ModalHeader>
      <ModalBody>
        <Input
          label={t('COMMON.LABELS.NAME', 'Name')}
          labelRequired
          autoFocus
          maxLength={100}
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
        />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && label !== ''}
        save={() => (item?.id ? choiceKinds[category].patch(item.id, { label }) : create({ label }))}
        onSaved={close}
        saveLabel={item ? undefined : t('COMMON.ACTIONS.ADD', 'Add')}
        failure={t('VISITORS.TYPES.NOT_SAVED', 'It wasn’t saved. Please try again.')}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

const createChoiceOnce = (category: ChoiceCategory) =>
  saveOnce(choiceKinds[category].create, async ({ label }) => {
    // Looks for the new choice by its label, written exactly alike, among up to 100. Without a
    // match the answer is undefined.
    const { items } = await choiceKinds[category].read({ limit: 100 })
    return items.find((choice) => choice.label === label)
  })
