import { FileUp, Film, Image, LayoutGrid, ListCollapse, MonitorPlay, Table } from 'lucide-react'
import { type ReactNode, useMemo, useState } from 'react'
import { useTranslations } from '~/kit/translations'
import { createBlockKey } from '~/platform/texts/rich-text'
import type { EditorAccess } from './editor-plugin'
import { useEditor } from './editor-context'
import * as styles from './full-editor.css'
import { LiteLargeEditor, type LiteEditorProps } from './lite-editor'
import { askForEmbed } from './objects/embeds/ask-for-embed'
import type { ObjectAction } from './objects/frame/object-menu'
import { HistoryButtons } from './objects/history-buttons'
import { InsertMenu } from './objects/insert-menu'
import { TextAroundContext } from './objects/nested-editor'
import { createObjectPlugins } from './objects/object-plugins'
import { createTable } from './objects/tables/table-rows'
import { type TextUploadOptions, TextUploadsContext } from './objects/text-uploads'

export interface FullEditorProps
  extends
    Omit<LiteEditorProps, 'plugins' | 'size' | 'onFiles' | 'tools' | 'innerToolbarRef' | 'isInner'>,
    TextUploadOptions {
  /** Lists of suggestions, such as `MentionSuggestions`: for the text, and for those within it, such as cells. */
  suggestions?: ReactNode
  /** More that can be added, behind "+". */
  listInsertions?(editor: EditorAccess): readonly ObjectAction[]
}

/** To write pages and stories, with pictures, tables and all else that can stand between the paragraphs. */
export function FullEditor({
  sendFile,
  onUploadingFile,
  onUploadFileError,
  concurrentUploads,
  suggestions,
  listInsertions,
  className = '',
  children,
  ...props
}: FullEditorProps) {
  const [objects] = useState(() =>
    createObjectPlugins({ sendFile, onUploadingFile, onUploadFileError, concurrentUploads }),
  )
  const [toolbarPlace, setToolbarPlace] = useState<HTMLElement | null>(null)
  const { takeFiles } = objects
  const textAround = useMemo(() => ({ toolbarPlace, suggestions, takeFiles }), [toolbarPlace, suggestions, takeFiles])
  return (
    <TextUploadsContext value={objects.uploads}>
      <TextAroundContext value={textAround}>
        {/* Its objects have fields and buttons of their own. */}
        <div inert={props.disabled} className={styles.whole}>
          <LiteLargeEditor
            {...props}
            className={`${styles.text} ${className}`}
            plugins={objects.plugins}
            hasMentions={suggestions !== undefined && 'rarely'}
            innerToolbarRef={setToolbarPlace}
            tools={<ObjectTools objects={objects} listInsertions={listInsertions} />}
          >
            {suggestions}
            {children}
          </LiteLargeEditor>
        </div>
      </TextAroundContext>
    </TextUploadsContext>
  )
}

interface ObjectToolsProps extends Pick<FullEditorProps, 'listInsertions'> {
  objects: ReturnType<typeof createObjectPlugins>
}

function ObjectTools({ objects, listInsertions }: ObjectToolsProps) {
  const { translate } = useTranslations()
  const editor = useEditor()
  const { getEditorState, setEditorState } = editor
  const { uploads, images, files, embeds, tables, toggleLists, linkTiles, history } = objects
  const embed = async () => {
    const url = await askForEmbed(translate)
    if (url) setEditorState(embeds.addEmbed(getEditorState(), { url }))
  }
  const fileInsertions = [
    { label: translate('Pictures'), icon: Image, run: images.openImagePicker },
    { label: translate('Videos'), icon: Film, run: embeds.openFilmPicker },
    { label: translate('Files'), icon: FileUp, run: files.openFilePicker },
  ]
  const insertions: ObjectAction[] = [
    ...(uploads.canSend ? fileInsertions : []),
    ...(listInsertions?.(editor) ?? []),
    { label: translate('Video or page from somewhere else'), icon: MonitorPlay, run: embed },
    {
      label: translate('Table'),
      icon: Table,
      run: () => setEditorState(tables.addNewTable(getEditorState(), createTable(3, 3))),
    },
    {
      label: translate('Expandable text'),
      icon: ListCollapse,
      run: () =>
        setEditorState(
          toggleLists.addNewToggleList(getEditorState(), { id: createBlockKey(), header: '', description: {} }),
        ),
    },
    {
      label: translate('Link tiles'),
      icon: LayoutGrid,
      run: () => setEditorState(linkTiles.addNewLinkTile(getEditorState(), { linkTiles: [] })),
    },
  ]
  return (
    <>
      <InsertMenu insertions={insertions} />
      <HistoryButtons history={history} />
    </>
  )
}
