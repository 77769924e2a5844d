import { observable, runInAction } from 'mobx'
import type { Article, ArticleText } from './article'
import { isArticleChanged } from './article-text'
import type { KeptText, Snapshot } from './kept-text'

/** The texts of an article that others have taken the place of. The device keeps the last ones, so that they can come back. */
export function createReplacedTexts(kept: KeptText) {
  const snapshots = observable.box<readonly Snapshot[]>([], { deep: false })
  const set = (next: readonly Snapshot[]) => {
    runInAction(() => snapshots.set(next))
    kept.writeSnapshots(next)
  }
  return {
    getLast: (): Snapshot | undefined => snapshots.get().at(-1),
    /** Those of an earlier visit. */
    read: () => runInAction(() => snapshots.set(kept.readSnapshots())),
    /** With an `article`, its summary and caption are replaced too. */
    add: (text: ArticleText, reason: Snapshot['reason'], article?: Article) =>
      set([...snapshots.get().filter((one) => isArticleChanged(one, text)), describe(text, reason, article)]),
    remove: (snapshot: Snapshot) => set(snapshots.get().filter((one) => one !== snapshot)),
    /** The last one has come back, in place of this text. */
    swapLast: (text: ArticleText, article?: Article) =>
      set([...snapshots.get().slice(0, -1), describe(text, 'undo', article)]),
  }
}

/** With the summary and caption of the article, where those are replaced too. What was empty is empty again afterwards. */
function describe(
  { title, content, attachments }: ArticleText,
  reason: Snapshot['reason'],
  article?: Article,
): Snapshot {
  const { caption = '', captionSource, summary = '', summarySource } = article ?? {}
  const details = article && { caption, captionSource, summary, summarySource }
  return { title, content, attachments, details, reason, takenAt: Date.now() }
}
