import { observable } from 'mobx'
import { onComingBack } from '~/platform/browser/coming-back'
import { change } from '~/platform/records'
import { isGone, isRefusal } from '~/platform/requests/request-service'
import type { RichTextContent } from '~/platform/texts/rich-text'
import type { Article, ArticleAttachment, ArticleText } from './article'
import { getCover, isArticleChanged, saysTheSame, isSomethingLost, withCover } from './article-text'
import { documentApiService } from './document-api-service'
import { keptTextOf, type Snapshot } from './kept-text'
import { createReplacedTexts } from './replaced-texts'
import { createTextSender } from './text-sender'

/** Milliseconds. */
const rest = 2000
const longestWait = 10_000
const betweenLetters = 300
const shortestPause = 5000
const longestPause = 60_000
const longestSave = 5000

/**
 * The text of an article while somebody writes it. Each letter is kept on the device. The server gets the text as soon as
 * people rest, and never in place of words that they haven't seen.
 */
export interface ArticleDraft extends Shown {
  readonly id: string
  /** Reads, saves and listens from now on, until the answer is called. What is unsaved then still goes out. */
  attend(): () => void
  reload(): Promise<void>
  /** `content` is called when the text is kept, so that letters don't wait for it. */
  write(changes: { title?: string; content?: () => RichTextContent | undefined }): void
  setCover(cover: ArticleAttachment | undefined): void
  /** Settles what becomes of `newer`. */
  answer(choice: 'mine' | 'theirs'): void
  /** Puts back what was replaced last, and can be undone itself. */
  undo(): void
  /** Answers whether the server has every word. */
  save(): Promise<boolean>
  /** Takes a snapshot, and lets nobody write until `unlock` has shown what the server has then. */
  lock(reason: Snapshot['reason']): Promise<void>
  unlock(isReplaced: boolean): Promise<void>
}

interface Shown {
  phase: 'loading' | 'failed' | 'open'
  /** As the server sent it last: its summary, its language, and so on. */
  article: Article | undefined
  /** What an editor begins with. */
  text: ArticleText
  /** Grows when the text has come from elsewhere, and an open editor has to take it. */
  revision: number
  /**
   * "kept": on this device only. "refused": there too, and the server says no. "unsafe": the device has no room for it, so
   * people mustn't leave the page.
   */
  state: 'saved' | 'kept' | 'refused' | 'unsafe'
  /** Why it couldn't be read or saved. */
  failure: unknown
  /** What somebody else has saved meanwhile. Nothing goes out until there is an answer. */
  newer: Article | undefined
  /** The text that "Undo" brings back. */
  readonly undoable: Snapshot | undefined
  isLocked: boolean
}

interface Uses {
  /** Somebody begins to write in it. */
  onUse(draft: ArticleDraft): void
  /** Nobody writes in it any more, and everything is saved. */
  onRest(): void
}

export function createArticleDraft(id: string, { onUse, onRest }: Uses): ArticleDraft {
  const kept = keptTextOf(id)
  const replaced = createReplacedTexts(kept)
  const sender = createTextSender(id)
  const shown: Shown = observable.object(
    {
      phase: 'loading',
      article: undefined,
      text: {},
      revision: 0,
      state: 'saved',
      failure: undefined,
      newer: undefined,
      isLocked: false,
      get undoable(): Snapshot | undefined {
        return this.isLocked ? undefined : replaced.getLast()
      },
    } as Shown,
    {},
    { deep: false },
  )
  /** The text that the server has, as it stands here. */
  let saved: ArticleText = {}
  /** What stood there when the person began. */
  let original: ArticleText = {}
  let readContent: (() => RichTextContent | undefined) | undefined
  let unsavedSince: number | undefined
  let pause = shortestPause
  let keepTimer: ReturnType<typeof setTimeout> | undefined
  let saveTimer: ReturnType<typeof setTimeout> | undefined
  let lookTimer: ReturnType<typeof setTimeout> | undefined
  let loading: Promise<void> | undefined
  let saving: Promise<boolean> | undefined
  let editors = 0
  let stopListening: (() => void) | undefined

  const getText = (): ArticleText =>
    sender.withKnownFiles(readContent ? { ...shown.text, content: readContent() ?? shown.text.content } : shown.text)
  const isChanged = (text: ArticleText) =>
    text.details !== undefined || sender.isUnsure() || isArticleChanged(text, saved)
  const isUnsaved = () => isChanged(getText())
  const mayWrite = () => shown.phase === 'open' && !shown.isLocked && kept.isOwn()

  // Reading

  function load(): Promise<void> {
    loading ??= read().finally(() => (loading = undefined))
    return loading
  }

  async function read(): Promise<void> {
    change(shown, { phase: 'loading', failure: undefined })
    try {
      const latest = await documentApiService.getArticle(id)
      const [text, origin] = [kept.readText(), kept.readOrigin()]
      take(latest)
      replaced.read()
      change(shown, { phase: 'open' })
      const isHere = (known: ArticleText) => saysTheSame(known, latest, origin?.known[0])
      if (!text || (!text.details && isHere(text))) return forget()
      // From an earlier visit.
      const isSame = latest.updatedAt !== undefined && origin?.updatedAt === latest.updatedAt
      const isSeen = isSame || origin?.known.some(isHere)
      show(text)
      // What they began with stays on the device as it is: should the page end again, they are asked again.
      unsavedSince = Date.now()
      change(shown, { state: 'kept', newer: isSeen ? undefined : latest })
      plan(0)
    } catch (failure) {
      change(shown, { phase: 'failed', failure })
    }
  }

  function show({ title, content, attachments, details }: ArticleText): void {
    readContent = undefined
    change(shown, { text: { title, content, attachments, details }, revision: shown.revision + 1 })
  }

  /** What the server has is what stands here. */
  function take(article: Article): void {
    sender.note(article)
    show(article)
    saved = shown.text
    original = saved
    change(shown, { article, newer: undefined })
  }

  /** People come back, or the line does. */
  async function catchUp(): Promise<void> {
    if (shown.phase === 'failed') return load()
    if (!mayWrite()) return
    if (isUnsaved() && !shown.newer) return void save()
    await look()
  }

  /**
   * Shows what a colleague has saved: after one's own save, maybe without having seen that. Answers whether the server has
   * what stood here already.
   */
  async function look(isAfterSave = false): Promise<boolean> {
    const latest = await documentApiService.getArticle(id).catch(() => undefined)
    if (!latest || !mayWrite()) return false
    const isLost = isSomethingLost(saved, original, latest)
    if (shown.newer) change(shown, { newer: latest })
    else if (isUnsaved()) plan(0)
    else if (!sender.isFromSomebodyElse(latest, saved)) {
      sender.note(latest)
      return true
    } else if (isLost && isAfterSave) change(shown, { newer: latest })
    else {
      if (isLost) replaced.add(saved, 'colleague')
      take(latest)
    }
    return false
  }

  // Keeping and saving

  function keep(): void {
    clearTimeout(keepTimer)
    keepTimer = undefined
    if (!mayWrite()) return
    const text = getText()
    if (!isChanged(text)) return
    if (unsavedSince === undefined) {
      unsavedSince = Date.now()
      kept.writeOrigin(sender.getOrigin(saved))
    }
    const isSafe = kept.writeText(text)
    change(shown, { state: !isSafe ? 'unsafe' : shown.state === 'refused' ? 'refused' : 'kept' })
    // After a failure, the next try is planned already.
    if (!shown.failure) plan(Math.min(rest, unsavedSince + longestWait - Date.now()))
  }

  function forget(): void {
    unsavedSince = undefined
    pause = shortestPause
    kept.removeText()
    change(shown, { state: 'saved', failure: undefined })
    clearTimeout(lookTimer)
    if (editors > 0) return
    stopListening?.()
    stopListening = undefined
    onRest()
  }

  function plan(wait: number): void {
    clearTimeout(saveTimer)
    saveTimer = setTimeout(() => void save(), Math.max(wait, 0))
  }

  function save(): Promise<boolean> {
    saving ??= send().finally(() => (saving = undefined))
    return saving
  }

  async function send(): Promise<boolean> {
    clearTimeout(saveTimer)
    if (!mayWrite() || shown.newer) return false
    const text = getText()
    if (isChanged(text)) {
      try {
        const latest = await documentApiService.getArticle(id)
        if (sender.isFromSomebodyElse(latest, saved, text)) {
          change(shown, { newer: latest })
          return false
        }
        const { article, isShared } = await sender.send(text, latest, () => kept.writeOrigin(sender.getOrigin(saved)))
        saved = sender.withKnownFiles(text)
        // The cover has gone into the library.
        if (getCover(text)?.workspaceUrl && shown.text.attachments === text.attachments) {
          saved = { ...saved, attachments: article.attachments }
          change(shown, { text: { ...shown.text, attachments: article.attachments } })
        }
        if (text.details && shown.text.details === text.details)
          change(shown, { text: { ...shown.text, details: undefined } })
        change(shown, { article, failure: undefined, state: 'kept', newer: isShared ? article : undefined })
        if (isShared) return false
      } catch (failure) {
        const state = shown.state === 'unsafe' ? 'unsafe' : isRefusal(failure) ? 'refused' : 'kept'
        change(shown, { failure, state })
        // Without the right, or without the page, only a later visit can help.
        if (!isGone(failure)) plan(pause)
        pause = Math.min(pause * 2, longestPause)
        return false
      }
    }
    if (isUnsaved()) {
      // They have typed on.
      unsavedSince = undefined
      keep()
      return false
    }
    forget()
    lookTimer = setTimeout(() => editors > 0 && void look(true), longestSave)
    return true
  }

  function attend(): () => void {
    editors++
    onUse(draft)
    const hasRested = !stopListening
    stopListening ??= listen()
    if (shown.phase !== 'open') void load()
    else if (hasRested) void catchUp()
    return () => {
      editors--
      // Another one goes on with it, and says when it has failed.
      if (editors > 0) return
      // The next editor begins here.
      change(shown, { text: getText() })
      readContent = undefined
      keep()
      void save()
    }
  }

  function listen(): () => void {
    const ending = new AbortController()
    const { signal } = ending
    const stop = onComingBack(() => void catchUp())
    const onHide = () => {
      if (document.visibilityState !== 'hidden') return
      keep()
      void save()
    }
    document.addEventListener('visibilitychange', onHide, { signal })
    window.addEventListener('pagehide', keep, { signal })
    return () => {
      stop()
      ending.abort()
    }
  }

  const draft: ArticleDraft = Object.assign(shown, {
    id,
    attend,
    reload: load,

    write({ title, content }: Parameters<ArticleDraft['write']>[0]): void {
      if (!mayWrite()) return
      if (title !== undefined) change(shown, { text: { ...shown.text, title } })
      if (content) readContent = once(content)
      keepTimer ??= setTimeout(keep, betweenLetters)
    },

    setCover(cover: ArticleAttachment | undefined): void {
      if (!mayWrite()) return
      change(shown, { text: { ...shown.text, attachments: withCover(shown.text, cover) } })
      keep()
    },

    answer(choice: 'mine' | 'theirs'): void {
      const { newer } = shown
      if (!newer) return
      if (choice === 'theirs') {
        replaced.add(getText(), 'colleague')
        take(newer)
        forget()
        void catchUp()
        return
      }
      replaced.add(newer, 'colleague')
      sender.note(newer)
      saved = newer
      original = newer
      unsavedSince = undefined
      change(shown, { newer: undefined })
      keep()
      void save()
    },

    undo(): void {
      const last = shown.undoable
      if (!last || !mayWrite()) return
      replaced.swapLast(getText(), last.details && shown.article)
      show(last)
      change(shown, { article: { id, ...shown.article, ...last.details } })
      keep()
      void save()
    },

    /** What was typed during a save goes out too. */
    save: async (): Promise<boolean> => {
      const { revision } = shown
      const isSaved = (await save()) || (!shown.failure && (await save()))
      // Whoever publishes must have seen what goes out: a colleague may have written since.
      return isSaved && (await look(true)) && shown.revision === revision
    },

    async lock(reason: Snapshot['reason']): Promise<void> {
      if (shown.phase !== 'open') await load()
      if (shown.phase !== 'open') throw shown.failure
      // From now on no save begins, and the last one is over before anything is replaced.
      change(shown, { isLocked: true })
      clearTimeout(saveTimer)
      await saving
      try {
        // What is replaced is what the server has, maybe with words that a colleague has just written.
        const latest = await documentApiService.getArticle(id)
        const isOther = sender.isFromSomebodyElse(latest, saved)
        if (isOther && isUnsaved()) replaced.add(latest, 'colleague')
        else if (isOther) take(latest)
        replaced.add(getText(), reason, latest)
      } catch (failure) {
        change(shown, { isLocked: false })
        keep()
        throw failure
      }
    },

    async unlock(isReplaced: boolean): Promise<void> {
      const before = replaced.getLast()
      try {
        const latest = await documentApiService.getArticle(id)
        change(shown, { isLocked: false })
        const isOther = sender.isFromSomebodyElse(latest, saved)
        if (before && !(isOther || (isReplaced && isUnsaved()))) replaced.remove(before)
        if (!isOther && !isReplaced) return keep()
        take(latest)
        forget()
      } catch (failure) {
        // Nobody knows what the server has now, so nobody writes before it was read.
        change(shown, { isLocked: false, phase: 'failed', failure })
      }
    },
  })
  return draft
}

/** Long texts take a while. */
function once<Result>(read: () => Result): () => Result {
  let answer: { is: Result } | undefined
  return () => (answer ??= { is: read() }).is
}
