export * from './grades.views'
export * from './lineups.views'
export * from './main.views'
export * from './records.views'
