import { observable, runInAction } from 'mobx'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'
import type {
  ArticleEdits,
  ContentEditorAnswer,
  ContentEditorModel,
  EditModel,
  InfoEdits,
  NewContent,
  ScheduleChoice,
  ScheduleOptions,
} from '~/data/library/editing/content-editing'
import { contentEditorHelper } from '~/data/library/editing/content-editor-helper'
import { addToChannel, findTarget, uploadContents } from '~/data/library/editing/upload-contents'
import { getContentType, getFilenameWithoutExt, isContentAudioSupported } from '~/data/library/file-types'
import { translateContentType } from '~/data/library/labels'
import { libraryService } from '~/data/library/library-service'
import type { TabHandle, TypeEditorHandle, TypeEditorState } from '~/parts/library/editing/editor-tabs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import { isGone } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { canBeChanged } from './picture-file'
import { askBeforeReplacing, readArticle } from './replacing'
import { findTabs, type TabName } from './tab-names'

/** What the editor stands in: a dialog, or a page of its own. */
export interface EditorFrame {
  close(answer: ContentEditorAnswer): void
  /** From now on, leaving the editor answers this. */
  answerWith(answer: ContentEditorAnswer): void
}

export type ContentEditorStore = ReturnType<typeof createContentEditorStore>

const longestName = 255

/**
 * One content while somebody works on it. Each tab puts here what it has changed, and all of that is saved together:
 * nothing else is sent, since colleagues may be changing the rest.
 */
export function createContentEditorStore(model: ContentEditorModel, frame: EditorFrame) {
  const { channel, options = {} } = model
  const begun = isNew(model.content) ? model.content : undefined
  const isUpload = begun?.id === 'upload'
  /** What a new content gets unless somebody says otherwise. */
  const beginning: InfoEdits = observable({
    libraryId: begun?.libraryId,
    folderId: begun?.folderId,
    tags: begun?.tags,
    categoryId: begun?.template?.categoryId,
  })
  let typeEditor: TypeEditorHandle | null = null
  const handles = new Map<TabName, TabHandle | null>()
  const sentArticles: string[] = []

  const store = observable(
    {
      channel,
      options,
      isCreate: begun !== undefined,
      isUpload,
      /** As the server has it. */
      stored: undefined as Content | undefined,
      /** The new content, once it is there, while its channel hasn't taken it. */
      made: undefined as Content | undefined,
      hasFailedToLoad: false,
      /** Somebody has deleted it, or the person may not see it. */
      isGone: false,
      files: [] as readonly File[],
      state: {} as TypeEditorState,

      /** Undefined as long as nobody has changed anything there. */
      typedName: undefined as string | undefined,
      info: undefined as InfoEdits | undefined,
      article: undefined as ArticleEdits | undefined,
      schedule: undefined as ScheduleChoice | undefined,

      isThumbnailOnItsWay: false,
      isSaving: false,
      failure: undefined as string | undefined,

      /** With what the opener knows, until the rest has come. */
      get content(): NewContent | (Partial<Content> & { id: string }) {
        return store.stored ?? model.content
      },
      get known(): Partial<Content> {
        return store.stored ?? (isNew(model.content) ? {} : model.content)
      },
      get isLoaded(): boolean {
        return begun !== undefined || store.stored !== undefined
      },
      /** Of a stored content the server says who may change it. Those for whom it says nothing may only read. */
      get isReadOnly(): boolean {
        const { permission } = store.known
        return (permission !== undefined || store.stored !== undefined) && !permissionHelper.canWrite(permission)
      },
      get tabs(): TabName[] {
        const { isCreate, isReadOnly, known, files } = store
        return findTabs({ isCreate, isUpload, isReadOnly, isPost: known.isPost ?? false, files, channel, options })
      },
      get firstTab(): TabName | undefined {
        const { stored, tabs } = store
        const isDrawing = stored && translateContentType(stored.type).stringValue === 'image' && !canBeChanged(stored)
        return isDrawing && tabs[0] === 'edit' ? 'info' : tabs[0]
      },
      get name(): string {
        return store.typedName ?? store.content.name ?? ''
      },
      /** What it is called as long as nobody names it. */
      get defaultName(): string {
        const [file, ...others] = store.files
        if (file) return others.length > 0 ? '' : getFilenameWithoutExt(file.name)
        return store.state.defaultName ?? ''
      },
      get infoNow(): InfoEdits {
        return { ...(store.isCreate ? beginning : store.stored), ...store.info }
      },

      get scheduleOptions(): ScheduleOptions {
        const { zonesDropdownOptions, playoutPropertiesOptions } = options
        // Nobody knows what kind of files will come.
        const hasSound = isUpload || isContentAudioSupported(translateContentType(store.content.type).stringValue)
        return {
          showChannelList: true,
          zonesDropdownOptions,
          playoutPropertiesOptions: { hideAudio: !hasSound, ...playoutPropertiesOptions },
        }
      },

      isDirty(tab: TabName): boolean {
        if (tab === 'edit') return store.state.isDirty ?? false
        if (tab === 'upload') return store.files.length > 0
        if (tab === 'info') return store.info !== undefined || store.typedName !== undefined
        if (tab === 'article') return store.article !== undefined
        return tab === 'schedule' && store.schedule !== undefined
      },
      get hasChanges(): boolean {
        return store.tabs.some((tab) => store.isDirty(tab))
      },
      /** Whether closing it loses what somebody has done. */
      get hasWork(): boolean {
        return store.tabs.some((tab) => store.isDirty(tab) && !(tab === 'edit' && store.state.isUntouched))
      },
      get isSaveDisabled(): boolean {
        if (store.isSaving || store.isReadOnly || store.isThumbnailOnItsWay) return true
        if (store.made) return false
        if (isUpload) return store.files.length === 0
        if (store.isCreate) return store.state.isValid !== true
        const isUnsound = store.state.isValid === false && store.isDirty('edit')
        return !store.hasChanges || isUnsound || store.name.trim() === ''
      },

      holdTypeEditor(editor: TypeEditorHandle | null): void {
        typeEditor = editor
      },
      hold: (tab: TabName, handle: TabHandle | null): void => void handles.set(tab, handle),
      showTypeEditor(isShown: boolean): void {
        typeEditor?.enableEdit?.(isShown)
      },
      /** Editors call this while MobX watches what they read, so nothing here may be read outside of an action. */
      onEditorChange: (state: TypeEditorState): void =>
        runInAction(() => void (store.state = { ...store.state, ...state })),
      onUploadChange: (files: readonly File[]): void => change(store, { files }),
      typeName(name: string): void {
        const isBack = !store.isCreate && name === store.content.name
        change(store, { typedName: isBack ? undefined : name.slice(0, longestName) })
      },
      onInfoChange: (edits: InfoEdits): void => change(store, { info: { ...store.info, ...edits } }),
      /** While something else is happening to it. */
      holdStill: (isSaving: boolean): void => change(store, { isSaving }),

      /** Puts back what was changed on one tab. */
      cancel(tab: TabName): void {
        handles.get(tab)?.cancel()
        if (tab === 'edit') {
          typeEditor?.cancel()
          change(store, { state: { ...store.state, isDirty: false } })
        }
        if (tab === 'info') change(store, { info: undefined, typedName: undefined })
        if (tab === 'article') change(store, { article: undefined })
        if (tab === 'schedule') change(store, { schedule: undefined })
      },

      async load(): Promise<void> {
        if (begun) return findPlace()
        change(store, { hasFailedToLoad: false })
        try {
          const stored = await libraryService.getContent(model.content.id)
          change(store, stored ? { stored, hasFailedToLoad: false } : { stored: undefined, hasFailedToLoad: true })
        } catch (failure) {
          change(store, { hasFailedToLoad: true, isGone: isGone(failure) })
        }
      },

      /** Only the name, at once. Rejects with a text for people. */
      async onSaveContentName(): Promise<void> {
        const { stored, typedName: name } = store
        if (!stored || !name?.trim()) return
        await clmLibraryService.updateContent(stored, { name })
        change(store, { stored: { ...stored, name }, typedName: undefined })
        frame.answerWith({ content: [store.stored ?? stored] })
      },

      async saveClick(): Promise<void> {
        if (isUpload) return frame.close({ uploadPromise: upload() })
        change(store, { isSaving: true, failure: undefined })
        try {
          const content = store.isCreate ? await create() : await update()
          store.showTypeEditor(false)
          frame.close({ content: [content] })
        } catch (failure) {
          const isLost = !store.isCreate && isGone(failure)
          const text = isLost
            ? t(
                'LIBRARY.ERRORS.GONE',
                'This can’t be saved: somebody has deleted the content, or no longer shares it with you. Copy what you still need.',
              )
            : (readSaveFailure(failure) ?? t('LIBRARY.ERRORS.SAVE', 'This wasn’t saved. Please try again.'))
          change(store, { isSaving: false, failure: text, isGone: isLost })
        }
      },
    },
    {},
    { deep: false },
  )

  const editModel = (): EditModel => ({
    name: store.name.trim() || store.defaultName || undefined,
    info: { ...beginning, ...store.info },
    article: store.article,
  })

  /** A new content lies in the first library where the person may write, unless it's said where. */
  async function findPlace(): Promise<void> {
    if (beginning.libraryId) return
    const library = await clmLibraryService.getDefaultLibrary('w').catch(() => undefined)
    if (library && !beginning.libraryId) change(beginning, { libraryId: library.id })
  }

  function upload() {
    const { files, schedule } = store
    const isAlone = files.length === 1
    const { name, article, info } = editModel()
    return uploadContents({
      files,
      // Several files are named after themselves, and have no article.
      contentOptions: contentEditorHelper.convertContentModel(isAlone ? { name, article, info } : { info }),
      channel: findTarget(channel, schedule),
      playout: schedule,
    })
  }

  async function create(): Promise<Content> {
    const { schedule } = store
    const target = findTarget(channel, schedule)
    const content = store.made ?? (await makeContent())
    if (target) {
      // From now on it is there, whatever becomes of the rest.
      change(store, { made: content })
      frame.answerWith({ content: [content] })
      await addToChannel(target, content, schedule)
    }
    return content
  }

  const makeContent = async (): Promise<Content> =>
    clmLibraryService.createContent({
      type: getContentType(begun?.type),
      ...(await typeEditor?.getModel()),
      ...contentEditorHelper.convertContentModel(editModel()),
    })

  async function update(): Promise<Content> {
    const { stored, schedule } = store
    if (!stored) throw new Error('There is nothing to change yet.')
    const [saving, playing] = await Promise.allSettled([
      saveContent(stored),
      schedule && channel && contentEditorHelper.savePlayoutProperties(channel, schedule),
    ])
    if (playing.status === 'fulfilled') change(store, { schedule: undefined })
    if (saving.status === 'rejected') throw saving.reason
    if (playing.status === 'fulfilled') return saving.value
    frame.answerWith({ content: [saving.value] })
    throw t('LIBRARY.ERRORS.PLAYOUT', 'The content is saved, but the channel {{name}} didn’t take the schedule.', {
      name: channel?.name ?? '',
    })
  }

  async function saveContent(stored: Content): Promise<Content> {
    const { info = {}, article, typedName: name } = store
    const fields = store.isDirty('edit') ? await typeEditor?.getModel() : undefined
    const { tags, ...others } = info
    const edits = {
      ...fields,
      ...contentEditorHelper.convertContentModel({ name, info: others, article }),
      ...(others.expiryDate === null && { expiryDate: null }),
      // A colleague may be tagging it too.
      ...(tags && {
        addedTags: tags.filter((tag) => !stored.tags.includes(tag)),
        removedTags: stored.tags.filter((tag) => !tags.includes(tag)),
      }),
    }
    if (Object.keys(edits).length === 0) return stored
    const { article: mine, articleBefore: before = '' } = article ?? {}
    if (mine !== undefined) {
      sentArticles.push(mine)
      await askBeforeReplacing([before, ...sentArticles], () => readArticle(stored.id))
    }
    const saved = await clmLibraryService.updateContent(stored, edits)
    const state = { ...store.state, isDirty: false }
    change(store, { stored: saved, state, info: undefined, article: undefined, typedName: undefined })
    return saved
  }

  return store
}

const isNew = (content: ContentEditorModel['content']): content is NewContent =>
  '_isCreate' in content && content._isCreate
