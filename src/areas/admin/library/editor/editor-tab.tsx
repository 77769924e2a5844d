import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { translateContentType } from '~/data/library/labels'
import type { Content } from '~/data/library/content'
import type { NewContent } from '~/data/library/editing/content-editing'
import { Skeleton } from '~/kit/feedback/skeleton'
import { lazyPart } from '~/kit/overlays/lazy-part'
import type { TypeEditorProps } from '~/parts/library/editing/editor-tabs'
import { ClmScheduleEditor } from '~/parts/playlists/schedule-editor'
import { ClmUploadEditor } from '~/parts/uploads/upload-editor'
import { change } from '~/platform/records'
import { ClmArticleEditor } from './article-editor'
import { ChannelsTab } from './channels-tab'
import type { ContentEditorStore } from './content-editor-store'
import { ClmInfoEditor } from './info-editor'
import { PreviewTab } from './preview-tab'
import type { TabName } from './tab-names'

interface Props {
  name: TabName
  editor: ContentEditorStore
  /** Somebody goes to another screen. */
  onLeave(): void
}

/** What stands on a tab, once there is something to show. */
export const EditorTab = observer(function EditorTab({ name, editor, onLeave }: Props) {
  const { content, stored, isLoaded } = editor
  if (!isLoaded) return <Skeleton height={420} borderRadius={20} />
  switch (name) {
    case 'edit':
      return <TypeEditor editor={editor} />
    case 'upload':
      return (
        <ClmUploadEditor options={editor.options.uploadOptions ?? undefined} onUploadChange={editor.onUploadChange} />
      )
    case 'schedule':
      return (
        <ClmScheduleEditor
          ref={(handle) => editor.hold('schedule', handle)}
          channel={editor.channel}
          options={editor.scheduleOptions}
          contentTags={editor.infoNow.tags}
          onChange={(schedule) => change(editor, { schedule })}
        />
      )
    case 'article':
      return (
        <ClmArticleEditor
          ref={(handle) => editor.hold('article', handle)}
          contentId={stored?.id}
          description={stored?.description}
          referralLink={stored?.referralLink}
          onChange={(article) => change(editor, { article })}
        />
      )
    case 'info':
      return <ClmInfoEditor editor={editor} />
    case 'channels':
      return <ChannelsTab contentId={content.id} onLeave={onLeave} />
    case 'analytics':
      return stored && <ClmAnalytics content={stored} />
    case 'preview':
      return stored && <PreviewTab content={stored} />
  }
})

const ClmAnalytics = lazyPart(() => import('./content-analytics'))

/** By the type's small word. Other types are only shown. */
const typeEditors: Readonly<Record<string, ComponentType<TypeEditorProps>>> = {
  card: lazyPart(async () => ({ default: (await import('../card-editor/card-content-editor')).ClmCardContentEditor })),
  image: lazyPart(() => import('./picture-form')),
  dynamic: lazyPart(() => import('./dynamic-content-editor')),
  web: lazyPart(() => import('./address-form')),
  external: lazyPart(() => import('./address-form')),
  'html text': lazyPart(() => import('./text-form')),
}
const ContentPlayer = lazyPart(() => import('./content-player'))

const TypeEditor = observer(function TypeEditor({ editor }: { editor: ContentEditorStore }) {
  const { content, channel, typedName = '' } = editor
  if (!isWhole(content)) return null
  const Editor = typeEditors[translateContentType(content.type).stringValue] ?? ContentPlayer
  return (
    <Editor
      ref={editor.holdTypeEditor}
      content={content}
      channel={channel}
      name={typedName}
      onEditorChange={editor.onEditorChange}
    />
  )
})

const isWhole = (content: ContentEditorStore['content']): content is NewContent | Content =>
  '_isCreate' in content || '_dtoType' in content
