/*
 * Draws an analytics board from made-up widgets in the states a widget can meet: loaded, still
 * loading, failed and empty. A widget is built from a kind, its settings and a function that loads
 * its data; the board gets the finished lists of summaries and widgets.
 */
import { useState } from 'react'
import { createWidget } from '~/data/analytics/widget-builders'
import { AnalyticsBoard } from '~/parts/analytics/analytics-board'
import type { KitExample } from '../kit-example'

export const example: KitExample = { group: 'Charts', title: 'Dashboards', Example: Dashboards }

/**
 * A promise that never settles, which holds a widget in its loading state for as long as the page
 * is open.
 */
const never = () => new Promise<never>(() => {})
/**
 * Rejects when called, not when the module loads, so there is no rejected promise before a widget
 * asks for data.
 */
const fail = () => Promise.reject(new Error('This one never loads.'))

function Dashboards() {
  // Built by the state’s initial function, so once per mount. Built in the render itself, the
  // widgets would be new objects each time.
  const [board] = useState(() => ({
    summaries: [
      createWidget('trend', {}, async () => ({ label: 'Total Bookings', current: 1284, previous: 1190 })),
      createWidget('summary1', {}, async () => ({
        main: { label: 'Total Users', value: '66' },
        facts: ['5 Currently Logged In', '11 User Groups'],
      })),
      createWidget('summary2', {}, async () => ({
        title: 'Device Status',
        facts: [
          { label: 'Online', value: '59', class: 'online' },
          { label: 'Offline', value: '2', class: 'offline' },
          { label: 'Lost Connection', value: '3', class: 'lost-com' },
        ],
      })),
      createWidget('trend', {}, never),
      createWidget('trend', {}, fail),
    ],
    widgets: [
      createWidget('line-chart', { title: 'Still on its way' }, never),
      createWidget('donut-chart', { title: 'It didn’t load' }, fail),
      createWidget(
        'bar-chart',
        {
          title: 'Nothing to draw',
          cta: { icon: 'images/smcta/no-reservations.svg', text: 'No reservations were made during this period' },
        },
        async () => ({ labels: [], datasets: [] }),
      ),
      createWidget('horizontal-bar-chart', { title: 'The first of many' }, async () => [
        {
          id: '1',
          label: 'Birch',
          locationName: 'Mill Yard',
          value: 42,
          icon: { resourceType: 'reservation-resource' },
        },
        { id: '2', label: 'Maya Okafor', value: 30, icon: { resourceType: 'user', name: 'Maya Okafor' }, onClick() {} },
        { id: '3', label: 'Deleted Content', value: 12 },
      ]),
    ],
  }))
  return <AnalyticsBoard {...board} />
}
