/*
 * Goes through a list of contents once for each group of types and adds up how many there are and
 * how large they are together.
 */
import type { LibraryStats } from '~/data/library/library'
import { RAZEnums, type ContentType } from '~/platform/enums/raz-enums'
import type { Content } from './content'

/** What lies in a library, by kind. */
export function countFiles(files: readonly Content[]): LibraryStats {
  const count = (isCounted: (type: ContentType) => boolean) => {
    const counted = files.filter(({ type }) => isCounted(type))
    // A content without a size still counts as a file: sizes of 100, none and 50 give number 3 and
    // size 150.
    return { number: counted.length, size: counted.reduce((sum, { size = 0 }) => sum + size, 0) }
  }
  const all = count(() => true)
  const pictures = count((type) => type === Image)
  const films = count((type) => type === Video)
  const papers = count((type) => documents.includes(type))
  // The rest, such as Audio, so that the four groups add up to the total.
  const others = count((type) => ![Image, Video, ...documents].includes(type))
  return {
    totalFiles: all.number,
    totalSize: all.size,
    totalDocuments: papers.number,
    totalDocumentsSize: papers.size,
    totalImages: pictures.number,
    totalImagesSize: pictures.size,
    totalVideos: films.number,
    totalVideosSize: films.size,
    totalOthers: others.number,
    totalOthersSize: others.size,
  }
}

/**
 * countFiles reads these only when it is called, so they may stand below it.
 */
const { Document, Image, PDF, PowerPoint, Spreadsheet, Video } = RAZEnums.ContentType
const documents: ContentType[] = [Document, PDF, PowerPoint, Spreadsheet]
