import { factors } from './factors'
import { extend } from './rows'

// A master of disguise is three in one. How often he may change for nothing each day, and what it costs from then on.
extend(factors, { 32300: { value: '501;402;202' }, 32304: { value: '3' }, 32305: { value: '[2,1014,2];[2,1012,20]' } })
