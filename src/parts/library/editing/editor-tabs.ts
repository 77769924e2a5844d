import type { Ref } from 'react'
import type { Content, ContentFields } from '~/data/library/content'
import type {
  EditedChannel,
  NewContent,
  ScheduleChoice,
  ScheduleOptions,
  UploadChoice,
} from '~/data/library/editing/content-editing'

/*
 * The content editor, `clmContentEditor`, is a frame of tabs. This is what the frame and its tabs agree on:
 *
 * - Each tab edits one side of a content and keeps what people write there. It stays mounted while another tab is open.
 * - It never changes the records that it is given, and saves nothing. It tells the frame what differs from the stored
 *   content, and only that is sent: colleagues may be changing the rest.
 * - What a tab couldn't read, it can't change: it draws a `LoadFailure` and tells of no change, so the stored data stays.
 * - The frame owns the name, asks before changes get lost, sends one request for all tabs, and says why that failed.
 */

/**
 * The tab "Edit": one editor for each type of content. With `EditorColumns` its preview stands beside the form, on a phone
 * above it.
 */
export interface TypeEditorProps {
  /** A new one, or the stored one as a whole. */
  content: NewContent | Content
  channel?: EditedChannel
  /** The name that people have given it; empty as long as it is called what the editor proposes. */
  name: string
  /** Told once the editor has loaded, and after each change. What is left out stays as it was. */
  onEditorChange(state: TypeEditorState): void
  ref: Ref<TypeEditorHandle>
}

export interface TypeEditorState {
  /** Something differs from what is stored. A new content that is good as it is counts as changed. */
  isDirty?: boolean
  /** It counts as changed, and yet nobody has done anything that could get lost. */
  isUntouched?: boolean
  /** False while it can't be saved: something is missing, wrong, still going up, or couldn't be read. */
  isValid?: boolean
  /** What a new content is called as long as nobody names it. */
  defaultName?: string | null
}

/** Hand it over with `useImperativeHandle`. */
export interface TypeEditorHandle {
  /**
   * The fields of its own type, such as `model` or `dynamicContentUrl`: all of a new content's, else those that somebody
   * changed. Asked only when there is something to save. Rejects with a text that tells people what is wrong.
   */
  getModel(): ContentFields | Promise<ContentFields>
  /** Back to what is stored. */
  cancel(): void
  /** Whether its tab is the open one. */
  enableEdit?(isShown: boolean): void
}

/** The tab "Upload". The frame sends the files, since that goes on after the editor has closed. */
export interface UploadEditorProps {
  options?: UploadChoice
  /** All files that are chosen now, under the names that people have given them, with their extensions. */
  onUploadChange(files: readonly File[]): void
}

/** The tab "Schedule", which also stands where contents are chosen for a channel. */
export interface ScheduleEditorProps {
  /** Where the content plays already, or is to. */
  channel?: EditedChannel
  options?: ScheduleOptions
  /** The content's tags, which a rule may ask for. */
  contentTags?: readonly string[]
  /** Told after each change, never before somebody has changed something. */
  onChange(choice: ScheduleChoice): void
  ref?: Ref<TabHandle>
}

/** What every other tab hands over. */
export interface TabHandle {
  /** Back to what is stored. */
  cancel(): void
}
