import { ImagePlus, Paperclip } from 'lucide-react'
import { reaction } from 'mobx'
import type { Node } from 'prosemirror-model'
import type { EditorState } from 'prosemirror-state'
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import { createPortal } from 'react-dom'
import { FieldFrame } from '~/kit/fields/field-frame'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import type { EditorHandle } from '~/kit/rich-text/editor/editor'
import { LiteLargeEditor } from '~/kit/rich-text/editor/lite-editor'
import { contentOf } from '~/kit/rich-text/editor/stored-text'
import { ToolButton } from '~/kit/rich-text/editor/text/tool-button'
import { mediaQueries } from '~/kit/styles/tokens'
import { WritingHelp } from '~/parts/ai/writing-help'
import { MentionSuggestions, TagSuggestions } from '~/parts/mentions/text-suggestions'
import { useViewerParts } from '~/parts/mentions/viewer-parts'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { useShareboxContext } from './sharebox-context'
import * as styles from './sharebox-editor.css'
import type { Sharebox } from './sharebox-store'

interface Props {
  toolbar: ReactNode
  /** Without one, the text is what the post is about, and fills the page. */
  label?: string
  placeholder?: string
}

/** The text of a post. Its toolbar and the help with it stand where the composer has room for them. */
export function ShareboxEditor({ toolbar, label, placeholder }: Props) {
  const { sharebox, toolbarPlace, helpPlace } = useShareboxContext()
  const { post, isEdit } = sharebox
  const viewer = useViewerParts()
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const editor = useRef<EditorHandle>(null)
  const focus = useEffectEvent(() => {
    if (!label && !isEdit) editor.current?.focus()
  })
  useEffect(() => focus(), [])

  const own = useRef(post.captionContent)
  const followOthers = () =>
    reaction(
      () => post.captionContent,
      (content) => {
        if (content && content !== own.current) editor.current?.setContent(content)
      },
    )
  useEffect(followOthers, [post])

  /** It also tells where the caret is. */
  const written = useRef<Node>(undefined)
  const take = (state: EditorState) => {
    if (state.doc === written.current) return
    written.current = state.doc
    own.current = contentOf(state)
    change(post, { captionContent: own.current })
  }
  const addTag = (tag: string) => {
    if (!post.tags.includes(tag)) change(post, { tags: [...post.tags, tag] })
  }
  const text = (
    <LiteLargeEditor
      ref={editor}
      content={post.captionContent}
      onChange={take}
      placeholder={placeholder}
      ariaLabel={label}
      viewer={viewer}
      // In a form on a phone, it stays with its field.
      toolbarPlace={label && !isDesk ? undefined : toolbarPlace}
      tools={<FileTools sharebox={sharebox} />}
      hasMentions
      onFiles={(files) => sharebox.addFiles(files)}
    >
      <MentionSuggestions />
      <TagSuggestions onTag={addTag} />
      {helpPlace && createPortal(<WritingHelp />, helpPlace)}
    </LiteLargeEditor>
  )
  if (!label) {
    return (
      <div className={styles.paper}>
        {toolbar}
        {text}
      </div>
    )
  }
  return (
    <FieldFrame label={label} isGroup>
      {() => (
        <>
          {toolbar}
          <div className={styles.field}>{text}</div>
        </>
      )}
    </FieldFrame>
  )
}

const FileTools = ({ sharebox }: { sharebox: Sharebox }) => (
  <>
    <ToolButton
      icon={ImagePlus}
      label={t('EMPLOYEEAPP.POSTS.ACTIONS.ADD_PICTURE', 'Add a picture')}
      onPress={() => void sharebox.openAttachmentFileBrowser('Inline')}
    />
    <ToolButton
      icon={Paperclip}
      label={t('EMPLOYEEAPP.POSTS.ACTIONS.ADD_FILES', 'Add files')}
      isRare
      onPress={() => void sharebox.openAttachmentFileBrowser('Download')}
    />
  </>
)
