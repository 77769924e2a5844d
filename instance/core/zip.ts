import { crc32, inflateRawSync } from 'node:zlib'

interface Entry {
  /** With "/" between folders. */
  path: string
  content: Uint8Array
}

/** An archive that any program opens. The files lie in it as they are, since pictures don't get smaller. */
export function zip(entries: readonly Entry[]): Buffer {
  const files: Buffer[] = []
  const directory: Buffer[] = []
  let offset = 0
  for (const { path, content } of entries) {
    const name = Buffer.from(path)
    const details = describe(name, content)
    const file = Buffer.concat([Buffer.from('PK\u0003\u0004'), details, name, content])
    const place = numbers([0, 2], [0, 2], [0, 2], [0, 4], [offset, 4])
    directory.push(Buffer.concat([Buffer.from('PK\u0001\u0002\u0014\0'), details, place, name]))
    files.push(file)
    offset += file.length
  }

  const size = directory.reduce((sum, { length }) => sum + length, 0)
  const count = entries.length
  const end = numbers([0, 2], [0, 2], [count, 2], [count, 2], [size, 4], [offset, 4], [0, 2])
  return Buffer.concat([...files, ...directory, Buffer.from('PK\u0005\u0006'), end])
}

/** The text of one file in an archive, whoever has written it: its directory stands at the end. */
export function unpack(archive: Buffer, name: string): string {
  const entry = archive.lastIndexOf(name)
  const directory = archive.lastIndexOf('PK\u0001\u0002', entry)
  const size = archive.readUInt32LE(directory + 20)
  const place = archive.readUInt32LE(directory + 42)
  const begin = place + 30 + archive.readUInt16LE(place + 26) + archive.readUInt16LE(place + 28)
  const content = archive.subarray(begin, begin + size)
  return (archive.readUInt16LE(directory + 10) === 8 ? inflateRawSync(content) : content).toString()
}

const newYear2020 = 0x50_21
const namesAreUtf8 = 0x08_00

/** What stands both before a file and in the directory. */
const describe = (name: Buffer, content: Uint8Array) =>
  numbers(
    [20, 2],
    [namesAreUtf8, 2],
    [0, 2],
    [0, 2],
    [newYear2020, 2],
    [crc32(content), 4],
    [content.length, 4],
    [content.length, 4],
    [name.length, 2],
    [0, 2],
  )

function numbers(...values: [value: number, bytes: 2 | 4][]): Buffer {
  return Buffer.concat(
    values.map(([value, bytes]) => {
      const written = Buffer.alloc(bytes)
      written.writeUIntLE(value, 0, bytes)
      return written
    }),
  )
}
