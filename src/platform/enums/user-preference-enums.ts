/** Keys under which people's choices are kept, and values of some. */
export const UserPreferenceEnums = {
  Concierge: { ViewType: 'browse.concierge.viewType' },
  Reservations: { TeamViewType: 'browse.manager.viewType' },
  TemperatureUnit: { Celsius: 'C', Fahrenheit: 'F' },
} as const
