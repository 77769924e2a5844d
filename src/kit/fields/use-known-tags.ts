import { useState } from 'react'
import type { TagInputProps } from './tag-input'
import type { SuggestionRow } from './suggestions'
import { isTyped, type Tag } from './tags'

type Field<Row extends SuggestionRow> = Pick<
  TagInputProps<Row>,
  'tags' | 'onChange' | 'retrieveItemsAsync' | 'allowCustomValues'
>

/**
 * Where only known tags count, a text that nothing is called by stays in the field, for people to see. Whoever keeps the
 * tags never hears of it, and so can't save it.
 */
export function useKnownTags<Row extends SuggestionRow>({ tags, onChange, ...field }: Field<Row>) {
  const [unknown, setUnknown] = useState<readonly Tag<Row>[]>([])
  const takesAnyText = field.allowCustomValues ?? !field.retrieveItemsAsync
  const isUnknown = (tag: Tag<Row>) => !takesAnyText && tag.invalid === true && isTyped(tag)
  return {
    tags: [...tags, ...unknown],
    hasUnknown: unknown.length > 0,
    forgetUnknown: () => setUnknown([]),
    onChange(all: Tag<Row>[]) {
      setUnknown(all.filter(isUnknown))
      const known = all.filter((tag) => !isUnknown(tag))
      if (known.length !== tags.length || known.some((tag, index) => tag !== tags[index])) onChange(known)
    },
  }
}
