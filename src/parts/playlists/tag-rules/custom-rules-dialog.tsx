/*
 * Lets somebody put tag rules together in a draft and closes with the outcome: bare rules if they
 * have no name, the saved template if they do, or undefined after a template was deleted. Adding,
 * editing and removing rules and typing a name all go through change, which also marks the draft
 * as changed. That mark is needed for saving and turns on the question before leaving. The reached
 * displays follow the draft, and not what is stored.
 */
import { useEffect, useState } from 'react'
import { isIncluding, writeTagRule } from '~/data/playlists/playlist-helper'
import { longestRuleName } from '~/data/playlists/rule-names'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { RuleList } from '../../targets/rule-list'
import { ReachedDisplays } from './reached-displays'
import { deleteRules, type RuleDraft, saveRules } from './save-rules'
import { useNameCheck } from './use-name-check'
import * as styles from './tag-rules.css'

/** On which displays something plays, by their tags. Rules with a name can serve other things, too. */
export default function CustomRulesDialog({
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'razPlayoutCustomTagRulesModal'>) {
  const { channelId, tagRules = [], template } = resolve.model
  // Filled once, when the dialog opens. The rules of a template count before the plain ones from
  // the model.
  const [draft, setDraft] = useState<RuleDraft>(() => ({
    id: template?.id,
    name: template?.name ?? '',
    tagRules: template?.tagRules ?? tagRules,
  }))
  const [isChanged, setIsChanged] = useState(false)
  const [isBusy, setIsBusy] = useState(false)
  const { error: nameError, isChecking } = useNameCheck(draft.name, template)
  // An untouched draft can be left without a question; the first change puts askToLeave in the
  // way.
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  // Nothing is compared with the beginning, so a change that somebody takes back by hand still
  // counts as one.
  const change = (changes: Partial<RuleDraft>) => {
    setDraft({ ...draft, ...changes })
    setIsChanged(true)
  }
  // Without a place this adds a rule. With two rules there, place is 2, tagRule is undefined, and
  // toSpliced(2, 1, rule) removes nothing and appends. With place 0 it replaces the first rule.
  const editRule = async (place = draft.tagRules.length) => {
    const tagRule = draft.tagRules[place]
    const rule = await modalService.ask({ component: 'razTagRuleModal', resolve: { model: { tagRule } } })
    // Without an answer from the other dialog, neither the draft nor its mark changes.
    if (rule) change({ tagRules: draft.tagRules.toSpliced(place, 1, rule) })
  }

  // Spaces alone don't make a name.
  const isNamed = draft.name.trim() !== ''
  const save = async () => {
    // Rules without a name are not stored here; they go straight back to the opener. An existing
    // template takes the way through saveRules.
    if (!template && !isNamed) return close({ tagRules: draft.tagRules })
    setIsBusy(true)
    const saved = await saveRules(draft)
    setIsBusy(false)
    // If nothing comes back, the dialog stays open with the draft as it was.
    if (saved) close({ template: saved })
  }
  const remove = async () => {
    setIsBusy(true)
    const isGone = await deleteRules(draft)
    setIsBusy(false)
    // Closes only once the rules are gone; otherwise the draft stays, and the buttons work again.
    if (isGone) close(undefined)
  }
  // A new set of rules may go without a name, but a template has to keep one. Saving also waits
  // while the name is being checked, and is off once the last rule is removed.
  const canSave = draft.tagRules.length > 0 && isChanged && !nameError && !isChecking && (!template || isNamed)

  return (
    <>
      <ModalHeader subtitle={t('TAG_RULES.LABELS.ALL_HOLD', 'Displays have to meet all of these rules.')}>
        {t('TAG_RULES.LABELS.CUSTOM', 'Displays by their tags')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <RuleList
          rules={draft.tagRules.map((rule) => ({ label: writeTagRule(rule), isIncluding: isIncluding(rule) }))}
          placeholder={t('TAG_RULES.LABELS.NO_RULES', 'Without rules it plays on every display of the channel.')}
          isDisabled={isBusy}
          onAdd={() => void editRule()}
          onEdit={(place) => void editRule(place)}
          onDelete={(place) => change({ tagRules: draft.tagRules.toSpliced(place, 1) })}
        />
        <Input
          label={t('COMMON.LABELS.NAME', 'Name')}
          hint={
            template
              ? undefined
              : t('TAG_RULES.LABELS.NAME_HINT', 'With a name you can use these rules for other contents, too.')
          }
          value={draft.name}
          error={nameError}
          maxLength={longestRuleName}
          readOnly={isBusy}
          onChange={(event) => change({ name: event.target.value.slice(0, longestRuleName) })}
        />
        <ReachedDisplays channelId={channelId} tagRules={draft.tagRules} />
      </ModalBody>
      <ModalFooter>
        {template && (
          <Button
            category="blind"
            isNegative
            className={styles.atStart}
            disabled={isBusy}
            onClick={() => void remove()}
          >
            {t('COMMON.ACTIONS.DELETE', 'Delete')}
          </Button>
        )}
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button loading={isBusy} disabled={!canSave} onClick={() => void save()}>
          {template || isNamed ? t('COMMON.ACTIONS.SAVE', 'Save') : t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}
