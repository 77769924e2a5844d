import type { TagRuleTemplate } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { modalService } from '~/platform/dialogs'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'

/** Saved rules as somebody is changing them; new ones have no id. */
export type RuleDraft = Pick<TagRuleTemplate, 'name' | 'tagRules'> & { id?: string }

/**
 * Saves rules under their name. What is saved already may be used elsewhere, so people are asked whether to change it there,
 * too. Answers nothing when they don't want to, or when it fails, which they hear.
 */
export async function saveRules({ id, ...draft }: RuleDraft): Promise<TagRuleTemplate | null | undefined> {
  const rules = { ...draft, name: draft.name.trim() }
  if (id === undefined) return create(rules)
  const answer = await confirm({ id, name: rules.name })
  if (answer !== 'saveAll') return answer && create({ ...rules, ...answer })
  return playlistService
    .updateTagRuleTemplate({ ...rules, id })
    .catch((failure: unknown) =>
      say(failure, t('TAG_RULES.ERRORS.NOT_CHANGED', 'Failed to update the tag rule template. Please try again.')),
    )
}

/** Whatever plays by the rules plays everywhere from then on. Answers whether they are gone. */
export async function deleteRules({ id, name }: RuleDraft): Promise<boolean> {
  if (id === undefined || !(await confirm({ id, name }, true))) return false
  return playlistService.deleteTagRuleTemplate(id, true).then(
    () => true,
    (failure: unknown) => {
      say(failure, t('TAG_RULES.ERRORS.NOT_DELETED', 'Failed to delete the tag rule template. Please try again.'))
      return false
    },
  )
}

const confirm = (model: { id: string; name: string }, isDelete = false) =>
  modalService.ask({
    component: 'razTagRuleTemplateConfirmation',
    size: 'tag-rule-template-confirmation',
    resolve: { model, isDelete },
  })

async function create(rules: Pick<RuleDraft, 'name' | 'tagRules'>): Promise<TagRuleTemplate | null | undefined> {
  const { currentNetworkId = '' } = await sessionService.getUserSession()
  return playlistService
    .createTagRuleTemplate({ ...rules, networkId: String(currentNetworkId) })
    .catch((failure: unknown) =>
      say(failure, t('TAG_RULES.ERRORS.NOT_CREATED', 'Failed to create the tag rule template. Please try again.')),
    )
}

/** In the server's words where it has some. */
function say(failure: unknown, text: string): undefined {
  tellFailure(failure, text)
}
