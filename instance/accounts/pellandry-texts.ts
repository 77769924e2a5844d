/** What Pellandry calls things, by language: clients put these texts in the place of their own. */
export const accountTexts: Record<string, object> = {
  de: {
    EMPLOYEEAPP: {
      HOME: {
        COLUMNS: { ACTIVITY: 'Was los ist' },
        WIDGETS: { QUICK_SHARE: 'Kurz erzählt', RECENT_FEEDS: 'Hier ist was los' },
      },
    },
  },
}
