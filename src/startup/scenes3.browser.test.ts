import { tryScenes } from './try-scenes'

tryScenes(3)
