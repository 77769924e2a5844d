/** What the tables of all three tabs have in common. */
export const logTable = {
  showHeader: true,
  showHeaderWhenNoData: true,
  sortable: true,
  checkBox: 'none',
  paging: { type: 'paged', itemsPerPage: 25 },
  noSearchResultsImage: 'images/smcta/no-search-results.svg',
} as const
