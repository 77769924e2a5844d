interface Measures {
  width: number
  height: number
}

/** How large a photo or a PNG is, as people see it. Nothing for other files. */
export function measure(content: Uint8Array): Measures | undefined {
  const file = Buffer.from(content.buffer, content.byteOffset, content.byteLength)
  try {
    if (file.subarray(1, 4).toString() === 'PNG') return { width: file.readUInt32BE(16), height: file.readUInt32BE(20) }
    if (file.readUInt16BE(0) === 0xffd8) return measurePhoto(file)
  } catch {
    // It ends too early.
  }
  return undefined
}

/** Phones store every photo as if it was held one way, and say beside it how to turn it. */
function measurePhoto(file: Buffer): Measures | undefined {
  let isTurned = false
  for (let place = 2; file[place] === 0xff; place += 2 + file.readUInt16BE(place + 2)) {
    const marker = file.readUInt8(place + 1)
    const isFrame = marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker)
    if (isFrame) {
      const [height, width] = [file.readUInt16BE(place + 5), file.readUInt16BE(place + 7)]
      return isTurned ? { width: height, height: width } : { width, height }
    }
    if (marker === 0xe1 && file.subarray(place + 4, place + 8).toString() === 'Exif') {
      isTurned = readOrientation(file.subarray(place + 10)) > 4
    }
  }
  return undefined
}

/** From 5 on, width and height change places. */
function readOrientation(details: Buffer): number {
  const isLittle = details.subarray(0, 2).toString() === 'II'
  const read16 = (place: number) => (isLittle ? details.readUInt16LE(place) : details.readUInt16BE(place))
  const start = isLittle ? details.readUInt32LE(4) : details.readUInt32BE(4)
  for (let index = 0; index < read16(start); index++) {
    const entry = start + 2 + index * 12
    if (read16(entry) === 0x0112) return read16(entry + 8)
  }
  return 1
}
