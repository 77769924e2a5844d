import type { EntityRange, RichTextBlock, RichTextContent, RichTextEntity } from '~/platform/texts/rich-text'

export interface KnownTag {
  id: string
  name: string
}

export interface KnownPerson {
  id: number
  fullName: string
  pictureUrl?: string
}

interface Found extends Omit<EntityRange, 'key'> {
  entity: RichTextEntity
}

/**
 * Makes tags of "#kiln", and mentions of "@[Maya Okafor](17)", which then reads "@Maya Okafor". Somebody who isn't among
 * `mentions` is only a name. Links keep their words. Changes the text that it is given.
 */
export function addTagEntities({ hashtags, mentions, content }: Given): RichTextContent {
  const entities = (content.entityMap ??= {})
  let lastKey = Math.max(-1, ...Object.keys(entities).map(Number))
  for (const block of content.blocks ?? []) {
    const found = [...takeMentions(block, mentions), ...findTags(block, hashtags)]
    const free = found.filter((range) => !block.entityRanges?.some((other) => isOver(range, other)))
    for (const { entity, ...range } of free.toSorted((a, b) => a.offset - b.offset)) {
      entities[++lastKey] = entity
      block.entityRanges = [...(block.entityRanges ?? []), { ...range, key: lastKey }]
    }
  }
  return content
}

interface Given {
  hashtags: readonly KnownTag[]
  mentions: readonly KnownPerson[]
  content: RichTextContent
}

function takeMentions(block: RichTextBlock, people: readonly KnownPerson[]): Found[] {
  const found: Found[] = []
  const written = /@\[([^[\]\n]+)\]\((\d+)\)/g
  for (let match = written.exec(block.text); match; match = written.exec(block.text)) {
    const [words, typedName = '', id] = match
    const person = people.find((one) => one.id === Number(id))
    const name = person?.fullName ?? typedName
    replaceWords(block, match.index, words.length, `@${name}`)
    written.lastIndex = match.index + name.length + 1
    if (!person) continue
    const resource = { id: String(person.id), name, subtitle: '', type: 'User', thumbnail: person.pictureUrl ?? '' }
    found.push({ offset: match.index, length: name.length + 1, entity: mentionOf('mention', resource) })
  }
  return found
}

/** At least one letter: "#1" is a number. Japanese and Thai need no space before it, and Thai vowels are marks. */
const writtenTag = /(?<![A-Za-z\u00C0-\u024F\p{N}_&#/])#([\p{L}\p{M}\p{N}_]*\p{L}[\p{L}\p{M}\p{N}_]*)/gu

const findTags = ({ text }: RichTextBlock, tags: readonly KnownTag[]): Found[] =>
  [...text.matchAll(writtenTag)].map(({ 0: { length }, 1: name = '', index: offset }) => {
    const id = tags.find((tag) => tag.name === name)?.id
    return { offset, length, entity: mentionOf('#mention', { ...(id && { id }), name }) }
  })

const mentionOf = (type: string, resource: object): RichTextEntity => ({
  type,
  mutability: 'SEGMENTED',
  data: { mention: { resource } },
})

const isOver = (one: Omit<EntityRange, 'key'>, other: EntityRange) =>
  one.offset < other.offset + other.length && other.offset < one.offset + one.length

/** Links and looks move along with the words behind. */
function replaceWords(block: RichTextBlock, offset: number, length: number, words: string) {
  const end = offset + length
  const by = words.length - length
  const move = <Range extends { offset: number; length: number }>(range: Range): Range => {
    const to = range.offset + range.length
    const from = range.offset >= end ? range.offset + by : Math.min(range.offset, offset + words.length)
    return { ...range, offset: from, length: (to >= end ? to + by : Math.min(to, offset + words.length)) - from }
  }
  block.text = block.text.slice(0, offset) + words + block.text.slice(end)
  block.entityRanges = block.entityRanges?.map(move)
  block.inlineStyleRanges = block.inlineStyleRanges?.map(move)
}
