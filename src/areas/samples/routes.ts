import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    samplelayouts: object
    'samplelayouts.kit': { example?: string }
    'samplelayouts.layout1': object
    'samplelayouts.layout1.edit': object
    'samplelayouts.layout1.preview': object
    'samplelayouts.layout1.publish': object
    'samplelayouts.layout2': object
  }
}

defineRoutes([
  {
    name: 'samplelayouts',
    url: '/samplelayouts',
    component: () => import('./layouts/layout-samples'),
    redirectTo: 'samplelayouts.layout1',
  },
  { name: 'samplelayouts.kit', url: '/kit?example', hasQuietQuery: true, component: () => import('./kit/kit-page') },
  {
    name: 'samplelayouts.layout1',
    url: '/layout1',
    component: () => import('./layouts/layout-1'),
    redirectTo: 'samplelayouts.layout1.edit',
  },
  { name: 'samplelayouts.layout1.edit', url: '/edit', component: () => import('./layouts/layout-1-edit') },
  { name: 'samplelayouts.layout1.preview', url: '/preview', component: () => import('./layouts/layout-1-preview') },
  { name: 'samplelayouts.layout1.publish', url: '/publish', component: () => import('./layouts/layout-1-publish') },
  { name: 'samplelayouts.layout2', url: '/layout2', component: () => import('./layouts/layout-2') },
])
