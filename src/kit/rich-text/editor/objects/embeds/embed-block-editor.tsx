import { Pencil, RefreshCw } from 'lucide-react'
import { useState } from 'react'
import { useTranslations } from '~/kit/translations'
import { EmbeddedPage } from '../../../embed-block'
import type { BlockComponentProps } from '../../editor-plugin'
import { atomicOf } from '../../schema'
import { ObjectFrame } from '../frame/object-frame'
import { allAlignments, changeObject, dataOf } from '../object-data'
import { askForEmbed } from './ask-for-embed'

/** A page in the text, while somebody writes that. A click selects it, and doesn't reach into the page. */
export function EmbedBlockEditor({ block, blockProps }: BlockComponentProps) {
  const { translate } = useTranslations()
  const [refreshes, setRefreshes] = useState(0)
  const { type } = atomicOf(block).entity
  const data = dataOf(block)
  const alignments = type === 'inlineEmbed' ? [] : allAlignments
  const edit = async () => {
    const url = await askForEmbed(translate, data.url)
    // What is known of the page before says nothing of this one.
    if (url) changeObject(blockProps, { url, embed: undefined }, { allowUndo: true, alignments })
  }
  return (
    <ObjectFrame
      {...{ block, blockProps }}
      name={type === 'video' ? translate('Film') : translate('Page from somewhere else')}
      alignments={alignments}
      actions={[
        { label: translate('Change the address'), icon: Pencil, run: edit },
        { label: translate('Load again'), icon: RefreshCw, run: () => setRefreshes(refreshes + 1) },
      ]}
    >
      <div inert>
        <EmbeddedPage key={refreshes} data={data} isVideo={type === 'video'} />
      </div>
    </ObjectFrame>
  )
}
