import { Pencil, RefreshCw } from 'lucide-react'
import { useState } from 'react'
import { useTranslations } from '~/kit/translations'
import { EmbeddedPage } from '../../../embed-block'
import * as viewer from '../../../viewer.css'
import type { BlockComponentProps } from '../../editor-plugin'
import { atomicOf } from '../../schema'
import { ObjectFrame } from '../frame/object-frame'
import { single } from '../images/images.css'
import { allAlignments, changeObject, dataOf } from '../object-data'
import { useTextUploads } from '../text-uploads'
import { UploadState } from '../upload-state'
import { onPicture } from '../upload-state.css'
import { askForEmbed } from './ask-for-embed'

/** A page in the text, while somebody writes that. A click selects it, and doesn't reach into the page. */
export function EmbedBlockEditor({ block, blockProps }: BlockComponentProps) {
  const { translate } = useTranslations()
  const [refreshes, setRefreshes] = useState(0)
  const { type } = atomicOf(block).entity
  const data = dataOf(block)
  const film = useTextUploads().find(data.id)?.previewUrl
  const alignments = type === 'inlineEmbed' ? [] : allAlignments
  const edit = async () => {
    const url = await askForEmbed(translate, data.url)
    // What is known of the page before says nothing of this one.
    if (url) changeObject(blockProps, { url, embed: undefined, id: undefined }, { allowUndo: true, alignments })
  }
  return (
    <ObjectFrame
      {...{ block, blockProps }}
      name={type === 'video' ? translate('Video') : translate('Page from somewhere else')}
      alignments={alignments}
      actions={[
        { label: translate('Change the address'), icon: Pencil, run: edit },
        { label: translate('Load again'), icon: RefreshCw, run: () => setRefreshes(refreshes + 1) },
      ]}
    >
      <div className={single}>
        <div inert>
          {film ? (
            <video
              src={`${film}#t=0.001`}
              preload="metadata"
              playsInline
              controls
              className={viewer.embed}
              style={filmShape}
            />
          ) : (
            <EmbeddedPage key={refreshes} data={data} isVideo={type === 'video'} />
          )}
        </div>
        <UploadState id={data.id} className={onPicture} />
      </div>
    </ObjectFrame>
  )
}

/** As readers will see it. */
const filmShape = { aspectRatio: '16 / 9' }
