import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Select } from '~/kit/fields/select'
import { PageColumns, PageSection } from '~/kit/layout/page-parts'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { EditingPage } from '~/parts/editing/editor-page'
import { isMultiLayerPlanEnabled } from '~/parts/floor-plan/viewer-floor'
import * as besideTree from '~/parts/locations/tree-beside-list.css'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { MapNetworkTree } from '../map-network-tree'
import { useLocationsTree } from '../use-locations-tree'
import { createLayerList, type LayerList, nameOfLayer } from './layer-list'
import { MapLayerSettings } from './layer-settings'
import * as styles from './theme.css'
import { ThemePanel } from './theme-panel'

/** How all plans of the account look, and which layers they have. */
export default observer(function MapThemePage() {
  const [layers] = useState(createLayerList)
  const [hasLayers] = useState(isMultiLayerPlanEnabled)
  useEffect(() => {
    if (hasLayers) void layers.load()
  }, [hasLayers, layers])

  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const [chosen, onCurrentLayerChange] = useState(global)
  // It may have been removed meanwhile.
  const layer = layers.stored.find(({ id }) => id === chosen)
  return (
    <EditingPage
      title={t('MAPS.THEME.TITLE', 'How plans look')}
      backHref={routerService.getHref('map', {}) ?? undefined}
    >
      <div className={besideTree.columns}>
        <PageColumns sideAt="start" side={hasRoom && <Locations />}>
          {/* Nearly every account has some. What stands below stays where it is when they come. */}
          {hasLayers && (layers.stored.length > 0 || !layers.isLoaded) && (
            <PageSection>
              <div className={styles.levels}>
                <Select
                  label={t('MAPS.THEME.LAYER', 'Layer')}
                  hint={
                    layer
                      ? t(
                          'MAPS.THEME.ONE_LAYER',
                          'What you change holds for this layer only. All else is as for “Global”.',
                        )
                      : t('MAPS.THEME.ALL_LAYERS', 'What you change holds for all layers that say nothing else.')
                  }
                  options={listLevels(layers)}
                  value={layer?.id ?? global}
                  onChange={onCurrentLayerChange}
                />
              </div>
            </PageSection>
          )}
          <ThemePanel key={layer?.id} layerSettingId={layer?.id} />
          {hasLayers && <MapLayerSettings layers={layers} />}
        </PageColumns>
      </div>
    </EditingPage>
  )
})

const Locations = observer(function Locations() {
  const store = useLocationsTree()
  return (
    <div className={besideTree.sidebar}>
      <MapNetworkTree store={store} />
    </div>
  )
})

const global = 'global'

const listLevels = ({ stored }: LayerList) => [
  { value: global, label: t('MAPS.THEME.GLOBAL', 'Global') },
  ...stored.map((layer) => ({ value: layer.id ?? '', label: nameOfLayer(layer) })),
]
