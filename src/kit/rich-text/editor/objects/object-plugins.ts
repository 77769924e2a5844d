/*
 * Builds the object plugins of one editor around a shared upload store, and sorts incoming files
 * among them. Pasted and dropped files both end in takeFiles, which hands pictures, films and
 * other files to their own plugins; each inserts at the caret that the one before left. A drop
 * first moves the caret, or adds to the gallery it hit.
 */
import type { Node } from 'prosemirror-model'
import { NodeSelection, Selection } from 'prosemirror-state'
import { getFocusableElements } from '~/kit/layout/focusable'
import { canBePlayed } from '../../embed-snippets'
import type { EditorPlugin, Handled } from '../editor-plugin'
import { createHistoryPlugin } from '../history-plugin'
import { createEmbedPlugin } from './embeds/embed-plugin'
import { createFilePlugin } from './files/file-plugin'
import { createImagePlugin } from './images/image-plugin'
import { dataOf } from './object-data'
import { createSoftNewlinePlugin } from './soft-newline-plugin'
import { createTablePlugin } from './tables/table-plugin'
import { type TextUploadOptions, createTextUploads } from './text-uploads'
import { createLinkTilesPlugin } from './tiles/link-tiles-plugin'
import { createToggleListPlugin } from './toggles/toggle-list-plugin'

/** All that a page or a story can hold between its paragraphs. */
export function createObjectPlugins(options: TextUploadOptions) {
  const uploads = createTextUploads(options)
  const history = createHistoryPlugin()
  const images = createImagePlugin(uploads)
  const files = createFilePlugin(uploads)
  const embeds = createEmbedPlugin(uploads)
  const tables = createTablePlugin()
  const toggleLists = createToggleListPlugin()
  const linkTiles = createLinkTilesPlugin()

  const takeFiles = (given: readonly File[]): Handled => {
    // Without a way to send files, others may still handle them.
    if (!uploads.canSend) return 'not-handled'
    images.addFiles(given.filter(isPicture))
    embeds.addFilms(given.filter(isFilm))
    // The rest, including videos whose names canBePlayed turns down, so no file is lost between
    // the three groups.
    files.addFiles(given.filter((file) => !isPicture(file) && !isFilm(file)))
    return 'handled'
  }
  const filePlugin: EditorPlugin = {
    handlePastedFiles: takeFiles,
    handleDroppedFiles(selection, given, { getEditorState, setEditorState }) {
      // A drop on an object arrives as a node selection, a drop among words as a place in a line.
      const block = selection instanceof NodeSelection ? selection.node : undefined
      // One file that is no picture is enough to send the whole drop the usual way, below.
      if (block && uploads.canSend && given.every(isPicture) && isGallery(block)) {
        images.addToGallery(block, given)
        return 'handled'
      }
      const state = getEditorState()
      const { $from } = selection
      // Below the line: nobody aims between two letters.
      const place = $from.depth > 0 ? Selection.near(state.doc.resolve($from.end())) : selection
      // This has to come before takeFiles, which inserts at the editor's current selection and
      // knows nothing of the drop.
      setEditorState(state.apply(state.tr.setSelection(place)))
      return takeFiles(given)
    },
  }
  const objects = { images, files, embeds, tables, toggleLists, linkTiles, history }
  return {
    ...objects,
    uploads,
    takeFiles,
    plugins: [...Object.values(objects), uploads.plugin, filePlugin, reachObjects, createSoftNewlinePlugin()],
  }
}

const isPicture = ({ type }: File) => type.startsWith('image/')

const isFilm = ({ type, name }: File) => type.startsWith('video/') && canBePlayed(name)

const isGallery = (block: Node) => (dataOf(block).images?.length ?? 0) > 1

/** Tab leads from a selected object to its menu and fields, and Escape back. */
const reachObjects: EditorPlugin = {
  handleKey({ key, shiftKey }, { selection }, { getEditorRef }) {
    if (key !== 'Tab' || shiftKey || !(selection instanceof NodeSelection)) return 'not-handled'
    const block = getEditorRef()?.nodeDOM(selection.from)
    const controls = block instanceof Element ? getFocusableElements(block) : []
    // Some of them may not be on show.
    const hasFocus = controls.some((control) => {
      control.focus()
      return document.activeElement === control
    })
    return hasFocus ? 'handled' : 'not-handled'
  },
}
