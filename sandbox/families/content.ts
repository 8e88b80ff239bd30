/*
 * Answers requests for one blog article by comparing ids with sameId over the sample articles; an
 * id that matches none gets a refusal instead of empty details.
 */
import { sameId } from '../../App/records/readers'
import { articles } from '../data/articles'
import { done, refuse } from '../shared/replies'
import type { Route } from '../shared/router'

/** Uploaded lists, blog articles and the page of rewards. */
export const contentRoutes: Route[] = [
  {
    method: 'GET',
    path: 'client/getBlogDetails',
    answer({ fields: { blogId } }) {
      const details = articles.find(({ id }) => sameId(id, blogId))
      return details ? done({ details }) : refuse('This article is gone.')
    },
  },
]
