import { Fragment, type Node } from 'prosemirror-model'
import { useMemo } from 'react'
import { RichText } from '../../blocks'
import { writeBlocks } from '../stored-text'

/** What this editor can't change, as readers see it. People can move or remove it. */
export function StoredObject({ block }: { block: Node }) {
  const content = useMemo(() => writeBlocks(Fragment.from(block)), [block])
  return (
    <div inert>
      <RichText content={content} />
    </div>
  )
}
