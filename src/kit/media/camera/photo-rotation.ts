import { drawOnCanvas, encodeCanvas, loadPicture } from '~/platform/files/pictures'

/** What isn't a JPEG, and a JPEG that says nothing. From 1 to 8 it is the number that the camera wrote; 1 is upright. */
const [notJpeg, unknown] = [-2, -1]

/**
 * The photo with its first row on top. Browsers turn photos by what the camera noted, but displays and other programs
 * may not. What can't be drawn stays as it is.
 */
export async function processPhotoRotation(photo: File): Promise<File> {
  if ((await getRotation(photo)) <= 1) return photo
  const address = URL.createObjectURL(photo)
  try {
    const picture = await loadPicture(address)
    const canvas = drawOnCanvas(picture, { width: picture.naturalWidth, height: picture.naturalHeight })
    return new File([await encodeCanvas(canvas, 'image/jpeg', 0.9)], photo.name, { type: 'image/jpeg' })
  } catch {
    return photo
  } finally {
    URL.revokeObjectURL(address)
  }
}

/** How the camera was held, as it noted in the file. */
export async function getRotation(photo: Blob): Promise<number> {
  const bytes = new DataView(await photo.arrayBuffer())
  try {
    return bytes.getUint16(0) === startOfJpeg ? findOrientation(bytes) : notJpeg
  } catch {
    // The file ends too early.
    return bytes.byteLength < 2 ? notJpeg : unknown
  }
}

const startOfJpeg = 0xffd8
const exifSegment = 0xffe1
/** "Exif" */
const exifHeader = 0x45786966
const orientationTag = 0x0112

function findOrientation(bytes: DataView): number {
  for (let place = 2; place < bytes.byteLength;) {
    const marker = bytes.getUint16(place)
    if (marker === exifSegment) return readExif(bytes, place + 4)
    if (marker >> 8 !== 0xff) return unknown
    place += 2 + bytes.getUint16(place + 2)
  }
  return unknown
}

function readExif(bytes: DataView, start: number): number {
  if (bytes.getUint32(start) !== exifHeader) return unknown
  const header = start + 6
  const isLittleEndian = bytes.getUint16(header) === 0x4949
  const directory = header + bytes.getUint32(header + 4, isLittleEndian)
  const count = bytes.getUint16(directory, isLittleEndian)
  for (let index = 0; index < count; index++) {
    const entry = directory + 2 + index * 12
    if (bytes.getUint16(entry, isLittleEndian) === orientationTag) return bytes.getUint16(entry + 8, isLittleEndian)
  }
  return unknown
}
