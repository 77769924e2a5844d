/*
 * Turns image files into image objects in the text. Files go to the upload store first, and the
 * ids it answers become the pictures of a new object or join an existing gallery. The editor is
 * handed over once through initialize, and until then files given here change no text.
 */
import type { Node } from 'prosemirror-model'
import { askForFiles } from '~/platform/files/file-chooser'
import { changeEntityData } from '../../block-commands'
import type { EditorAccess, EditorPlugin } from '../../editor-plugin'
import { insertImageBlock } from '../insert-object'
import { dataOf, drawObjects } from '../object-data'
import type { TextUploads } from '../text-uploads'
import { ImageBlockEditor } from './image-block-editor'
import { getImageAcceptTypes, maxImageSize } from './image-files'

/** Pictures, one by itself or several as a gallery. */
export function createImagePlugin(uploads: TextUploads) {
  let editor: EditorAccess | undefined
  const plugin = {
    ...drawObjects(['image'], ImageBlockEditor),
    initialize: (access) => void (editor = access),
    addImage: insertImageBlock,

    /** Those that come together are one gallery. */
    addFiles(files: readonly File[]): void {
      // The text gets ids alone; ImagePreview finds the upload again by such an id.
      const images = uploads.add(files, maxImageSize).map(({ id }) => ({ id }))
      if (editor && images.length > 0) editor.setEditorState(insertImageBlock(editor.getEditorState(), { images }))
    },

    addToGallery(block: Node, files: readonly File[]): void {
      const added = uploads.add(files, maxImageSize).map(({ id }) => ({ id }))
      const data = dataOf(block)
      // New pictures go behind those already there, and an object that had none starts with an
      // empty list.
      const images = [...(data.images ?? []), ...added]
      editor?.setEditorState(
        changeEntityData(editor.getEditorState(), block, { ...data, images }, { allowUndo: false }),
      )
    },

    async openImagePicker(): Promise<void> {
      plugin.addFiles(await askForFiles({ accept: getImageAcceptTypes(), multiple: true }))
    },
  } satisfies EditorPlugin & Record<string, unknown>
  return plugin
}
