/*
 * Shows the preview toolbar around a sample picture, which is passed in as its child. The
 * resolution menu comes from the library's helper, while the options name the resolution and the
 * aspect ratio to begin with and switch on the ratio choice.
 */
import { getResolutionMenu } from '~/data/library/editing/preview-menus'
import { ClmPreviewToolbarEditor } from '~/parts/library/preview/preview-toolbar'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'People and media', title: 'Previews', Example: Previews }

function Previews() {
  return (
    <StateGrid>
      <State wide name="A picture in the size of a display">
        <ClmPreviewToolbarEditor
          resolutionMenu={getResolutionMenu()}
          options={{
            resolutionName: '2k',
            showAspectRatio: true,
            defaultAspectRatio: 'uniform',
            isEndpointEnabled: true,
          }}
        >
          <img src="images/post-pictures/hills.svg" alt="Hills" />
        </ClmPreviewToolbarEditor>
      </State>
    </StateGrid>
  )
}
