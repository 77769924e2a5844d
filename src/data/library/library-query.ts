/** What somebody looks for in the library. One line of text holds all of it, also in addresses. */
export interface LibraryQuery {
  /** As typed. */
  words?: string
  /** A content's type as its small word, such as "image". */
  type?: string
  tags?: readonly string[]
  /** Only there, or in the folder with all below it. */
  libraryId?: string
  folderId?: string
}

/** Pieces lie between spaces, so a "|" stands for a space inside a value. */
export function writeLibraryQuery({ words = '', type, tags = [], libraryId, folderId }: LibraryQuery): string {
  const values = { type, tags: tags.join(','), folderid: folderId, libraryid: folderId ? undefined : libraryId }
  const parameters = Object.entries(values).flatMap(([key, value]) =>
    value ? [`${key}:${value.replaceAll(' ', '|')}`] : [],
  )
  const typed = words.trim()
  return [...parameters, ...(typed && !parameters.includes(typed) ? [typed] : [])].join(' ')
}

/** Whatever else looks like a parameter, such as "12:30", is a word. A tag may be one such, too. */
export function readLibraryQuery(text: string | null | undefined): LibraryQuery {
  const pieces = text?.split(' ').filter(Boolean) ?? []
  const words = pieces.filter((piece) => !parameter.test(piece)).join(' ')
  const params = pieces.flatMap((piece) => {
    const [, key, value = ''] = parameter.exec(piece) ?? []
    return key ? [{ key, value: value.replaceAll('|', ' ') }] : []
  })
  const valueOf = (name: string) => params.findLast(({ key }) => key === name)?.value || undefined
  const place = params.findLast(({ key }) => key === 'folderid' || key === 'libraryid')
  return {
    ...(words && { words }),
    type: valueOf('type'),
    tags: valueOf('tags')?.split(',').filter(Boolean),
    ...(place?.key === 'folderid' && { folderId: place.value }),
    ...(place?.key === 'libraryid' && { libraryId: place.value }),
  }
}

const parameter = /^(type|tags|folderid|libraryid):(.*)$/
