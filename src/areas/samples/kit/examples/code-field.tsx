/*
 * Shows the code field with a small JSON text held in state. Its code is imported on demand, and a
 * skeleton takes its place until it arrives.
 */
import { Suspense, useState } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import { lazyPart } from '~/kit/overlays/lazy-part'
import type { KitExample } from '../kit-example'
import { State } from '../state'

export const example: KitExample = { group: 'Fields', title: 'Code field', Example: CodeFieldExample }

/**
 * Made once for the module, because a component type created during rendering could change each
 * time and make React mount the field anew.
 */
const CodeField = lazyPart(() => import('~/kit/fields/code-field'))

function CodeFieldExample() {
  const [text, setText] = useState('{\n  "title": "Line 4 runs again",\n  "tags": ["tram"]\n}')
  return (
    <State name="JSON or XML; Tab leaves it" wide>
      <Suspense fallback={<Skeleton height={280} />}>
        <CodeField label="Sample" value={text} onChange={setText} />
      </Suspense>
    </State>
  )
}
