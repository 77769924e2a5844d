import { comesLater, type Route } from '~/platform/router/router'

export const routes: Route[] = [
  { name: 'samplelayouts', url: '/samplelayouts', redirectTo: 'samplelayouts.kit' },
  { name: 'samplelayouts.kit', url: '/kit?example', hasQuietQuery: true, component: () => import('./kit/kit-page') },
  {
    name: 'samplelayouts.people',
    url: '/people?search&sort&homeLocationIds&departments',
    hasQuietQuery: true,
    component: () => import('./people/people-page'),
  },
  { name: 'samplelayouts.person', url: '/people/{id}', component: () => import('./people/person-page') },
  { name: 'samplelayouts.personform', url: '/people/{id}/edit', component: () => import('./people/person-form-page') },
  { name: 'samplelayouts.layout1', url: '/layout1', component: comesLater },
  { name: 'samplelayouts.layout1.edit', url: '/edit', component: comesLater },
  { name: 'samplelayouts.layout1.preview', url: '/preview', component: comesLater },
  { name: 'samplelayouts.layout2', url: '/layout2', component: comesLater },
]
