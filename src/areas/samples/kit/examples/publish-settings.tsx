/*
 * Lets somebody choose publishing targets and prints their names below. The settings and the label
 * share one observable record, with no change callback between them.
 */
import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { type PublishedRecord, RazPublishSettings } from '~/parts/publishing/targets/publish-settings'
import { arrayToLabel } from '~/platform/texts/phrases'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Pickers', title: 'Publishing', Example: Publishing }

function Publishing() {
  return (
    <StateGrid>
      <State name="Whom and what a record is published to" wide>
        <Settings />
      </State>
    </StateGrid>
  )
}

const Settings = observer(function Settings() {
  // The initialiser runs once, so the record survives new renders. The observer around the
  // component redraws the label when publishTo changes.
  const [channel] = useState(() => observable<PublishedRecord>({ publishTo: [] }))
  return (
    <>
      <RazPublishSettings channel={channel} />
      <p>{arrayToLabel((channel.publishTo ?? []).map(({ name = '' }) => name))}</p>
    </>
  )
})
