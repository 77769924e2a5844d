import { contentHelper } from '~/data/library/content-helper'
import { libraryService } from '~/data/library/library-service'
import { createFileChooser } from '~/platform/files/file-chooser'
import { readDroppedFiles } from './dropped-files'
import { toAcceptFilter } from './file-checks'
import { uploadList } from './upload-list'
import type { UploadOptions } from './uploaded-file'
import { createUploader, type UploadAddress, type Uploader } from './uploader'

const uploaders = new WeakMap<Element, Uploader>()
const choosers = new WeakMap<Element, HTMLInputElement>()
const dropAreas = new WeakSet<Element>()

/**
 * Lets an element of the page take files and send them to the server in chunks. Say where to right after:
 *
 *     uploadService.registerBrowseButton(button, { showUploadPanel: true, onFilesUploadComplete })
 *     uploadService.updateUploadTargetByUrl(button, workspace.uploadUrl)
 *
 * An element may register again, with other options. What it has begun goes on as it began.
 */
export const uploadService = {
  /** Opens the file chooser when somebody presses the element. Without types or extensions it takes all known ones. */
  registerBrowseButton(element: Element, options: UploadOptions = {}): void {
    const isOpen = !options.acceptedFileTypes?.length && !options.acceptedExt?.length
    const complete = isOpen ? { ...options, acceptedExt: contentHelper.getSupportedFileExtensions() } : options
    uploaders.set(element, createUploader(complete))

    const chooser = choosers.get(element) ?? addChooser(element)
    chooser.multiple = !options.singleFile
    chooser.accept = toAcceptFilter(complete)
  },

  /** Takes what people drop on the element, folders included. */
  registerDropElement(element: Element, options: UploadOptions = {}): void {
    uploaders.set(element, createUploader(options))
    if (!dropAreas.has(element)) takeDrops(element)
  },

  updateUploadTargetByUrl(element: Element, target: UploadAddress): void {
    uploaders.get(element)?.setTarget(target)
  },

  /** Into a folder of a library; without a folder to its top. */
  updateUploadTarget(element: Element, folderId?: string, libraryId?: string): void {
    uploaders.get(element)?.setTarget(libraryService.getUploadTarget(folderId, libraryId))
  },

  /** Sends files as if they had been chosen with the element. */
  addFiles(element: Element, files: Iterable<File>): void {
    uploaders.get(element)?.addFiles([...files])
  },

  /** For the end of an upload without failures. The pane stays while another upload needs it. */
  closeUploadNotificationPane: uploadList.removeFinished,
}

function addChooser(element: Element): HTMLInputElement {
  const chooser = createFileChooser((files) => uploadService.addFiles(element, files))
  onPress(element, () => chooser.click())
  choosers.set(element, chooser)
  return chooser
}

/** Hears of taps, and of keys on buttons of the kit too: those tell React of a press, and the page of no click. */
function onPress(element: Element, press: () => void): void {
  let isClicked = false
  element.addEventListener('click', () => {
    isClicked = true
    press()
  })
  element.addEventListener('keydown', () => (isClicked = false))
  element.addEventListener('keyup', (event) => {
    if (!(event instanceof KeyboardEvent) || !['Enter', ' '].includes(event.key)) return
    // The browser's own click comes right after the key.
    setTimeout(() => isClicked || press())
  })
}

function takeDrops(element: Element): void {
  dropAreas.add(element)
  const allowDrop = (event: Event) => event.preventDefault()
  element.addEventListener('dragenter', allowDrop)
  element.addEventListener('dragover', allowDrop)
  element.addEventListener('drop', (event) => {
    if (!(event instanceof DragEvent) || !event.dataTransfer) return
    event.preventDefault()
    void readDroppedFiles(event.dataTransfer).then((files) => uploadService.addFiles(element, files))
  })
}
