import { observable } from 'mobx'
import type { Article } from '~/data/articles/article'
import { documentApiService } from '~/data/articles/document-api-service'
import { onComingBack } from '~/platform/browser/coming-back'
import { SummarySource } from '~/platform/enums/summary-enums'
import { change, isRecord } from '~/platform/records'
import { isRefusal } from '~/platform/requests/request-service'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { authorizationService } from '~/platform/session/authorization-service'
import { deviceRecord } from '~/platform/storage/device-record'
import { sayRefused } from '../languages/use-variations'

/** Milliseconds without a letter. */
const rest = 1000

/** What stands for a text where it isn't read in full, in its language. */
export type SummaryFields = Pick<Article, 'summary' | 'caption'>
export type SummaryDraft = ReturnType<typeof createSummaryDraft>

/** Each letter stays on the device until the server has it, as those of the text do. */
function createSummaryDraft({ id, summary, caption }: Article, shownRevision: number) {
  const kept = deviceRecord(
    'an unsent summary',
    () => `unsentSummary.${authorizationService.getCurrentUser()?.id ?? ''}.${id}`,
  )
  const earlier = kept.read()
  let unsent: Partial<Article> = isRecord(earlier) ? earlier : {}
  const draft = observable<SummaryFields>({ summary, caption, ...pickFields(unsent) })
  let timer: ReturnType<typeof setTimeout> | undefined
  let saving = Promise.resolve(true)
  let refusal: string | undefined

  const keep = () => kept.write(Object.keys(unsent).length > 0 ? unsent : null)
  const hasUnsent = () => Object.keys(unsent).length > 0

  async function send(): Promise<boolean> {
    clearTimeout(timer)
    refusal = undefined
    if (!hasUnsent()) return true
    const sent = unsent
    try {
      await documentApiService.patchArticle(id, sent)
    } catch (failure) {
      if (isRefusal(failure)) {
        refusal = sayRefused(failure)
        tellFailure(refusal)
      }
      return false
    }
    // People may have typed on.
    unsent = Object.fromEntries(Object.entries(unsent).filter(([name, value]) => Reflect.get(sent, name) !== value))
    keep()
    return !hasUnsent()
  }

  const summaries = {
    fields: draft,
    write(name: keyof SummaryFields, text: string, isByAI = false): void {
      change(draft, { [name]: text })
      const source = isByAI ? SummarySource.insight : SummarySource.user
      unsent = { ...unsent, [name]: text, [`${name}Source`]: source }
      keep()
      clearTimeout(timer)
      timer = setTimeout(() => void summaries.save(), rest)
    },
    /** With another text come others, as after an undo. What is being written here stays. */
    take({ summary: newest, caption: newestCaption }: SummaryFields, revision: number): void {
      if (revision === shownRevision) return
      shownRevision = revision
      change(draft, { summary: newest, caption: newestCaption, ...pickFields(unsent) })
    },
    /** Whether the server has every word. */
    save: (): Promise<boolean> => (saving = saving.then(send)),
    /** Why the server doesn't take them. */
    getRefusal: () => refusal,
  }
  if (hasUnsent()) void summaries.save()
  return { ...summaries, stop: onComingBack(() => void (hasUnsent() && summaries.save())) }
}

const pickFields = ({ summary, caption }: Partial<Article>): SummaryFields => ({
  ...(summary !== undefined && { summary }),
  ...(caption !== undefined && { caption }),
})

const drafts = new Map<string, SummaryDraft>()

export const summaryDrafts = {
  /** The same for all who ask, as long as something in it is on its way. */
  open(article: Article, revision: number): SummaryDraft {
    const draft = drafts.get(article.id) ?? createSummaryDraft(article, revision)
    drafts.set(article.id, draft)
    return draft
  },
  /** When its editor closes. The next one begins with what the server has. */
  async close(articleId: string): Promise<void> {
    const draft = drafts.get(articleId)
    if (!(await draft?.save())) return
    draft?.stop()
    drafts.delete(articleId)
  },
  /** Answers whether the server has every word, and rejects with its reason if it doesn't take them. */
  async save(articleIds: readonly string[]): Promise<boolean> {
    const open = articleIds.flatMap((id) => drafts.get(id) ?? [])
    const saved = await Promise.all(open.map((draft) => draft.save()))
    const refused = open.find((draft) => draft.getRefusal())
    if (refused) throw refused.getRefusal()
    return saved.every(Boolean)
  },
}
