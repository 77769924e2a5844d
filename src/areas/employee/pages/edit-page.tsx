import { useCurrentStateAndParams } from '@uirouter/react'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { routerService } from '~/platform/router/router'
import { ArticleEditor } from './editor/article-editor'
import type { EditorPlace, PanelName } from './editor/editing'

/** The editor at its address, which also says in which language somebody writes, and what stands beside the text. */
export default function EditPage() {
  const { state, params } = useCurrentStateAndParams()
  const place: EditorPlace = { language: params.language || undefined, panel: readPanel(params.panel) }
  const properties = {
    postId: String(params.id),
    postType: state.name === 'browseStoryEdit' ? ('story' as const) : ('page' as const),
    place,
    onShow: ({ language, ...next }: EditorPlace) =>
      void routerService.changeParameters(
        { ...next, ...(language !== undefined && { language: language || null }) },
        'replace',
      ),
  }
  return <PlacedScreen key={properties.postId} Screen={ArticleEditor} properties={properties} />
}

const panels: readonly string[] = [
  'none',
  'list',
  'details',
  'languages',
  'publishing',
  'interaction',
  'versions',
] satisfies (PanelName | 'none')[]

const isPanel = (name: unknown): name is PanelName | 'none' => typeof name === 'string' && panels.includes(name)
const readPanel = (name: unknown) => (isPanel(name) ? name : undefined)
