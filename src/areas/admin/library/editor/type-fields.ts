import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from 'react'
import type { Content, ContentFields } from '~/data/library/content'
import type { NewContent } from '~/data/library/editing/content-editing'
import type { TypeEditorHandle, TypeEditorProps, TypeEditorState } from '~/parts/library/editing/editor-tabs'

interface Options<Fields> extends Pick<TypeEditorProps, 'content' | 'onEditorChange'> {
  ref: Ref<TypeEditorHandle>
  /** As they are stored, or as a new content begins. */
  stored: Fields
  judge(fields: Fields): Pick<TypeEditorState, 'isValid' | 'defaultName'>
}

/**
 * For an editor whose fields are those that the server takes. Only what differs from the stored content is sent; of a new
 * one, everything.
 */
export function useTypeFields<Fields extends ContentFields>({
  content,
  onEditorChange,
  ref,
  stored,
  judge,
}: Options<Fields>): [Fields, (part: Partial<Fields>) => void] {
  const [typed, setTyped] = useState<Partial<Fields>>({})
  const changesIn = (fields: Partial<Fields>): ContentFields =>
    Object.fromEntries(Object.entries(fields).filter(([name, value]) => value !== Reflect.get(stored, name)))
  const tell = (fields: Partial<Fields>) =>
    onEditorChange({ ...judge({ ...stored, ...fields }), isDirty: Object.keys(changesIn(fields)).length > 0 })
  const fields = { ...stored, ...typed }

  useImperativeHandle(ref, () => ({
    getModel: () => (isNew(content) ? fields : changesIn(typed)),
    cancel() {
      setTyped({})
      tell({})
    },
  }))
  const begin = useEffectEvent(() => tell({}))
  useEffect(() => begin(), [])

  const type = (part: Partial<Fields>) => {
    const next = { ...typed, ...part }
    setTyped(next)
    tell(next)
  }
  return [fields, type]
}

export const isNew = (content: NewContent | Content): content is NewContent => '_isCreate' in content
