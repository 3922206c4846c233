/*
 * Serves news items, article texts and pictures out of one newsroom that the routes share. A
 * request is first read into a selection; issues are then scored by their relation to some
 * symbols, picked by selectNews and turned into JSON by describe. The id of an item ties the
 * routes together: the article, similar-news and picture routes each look the issue up by it.
 */
import type { FastifyRequest } from 'fastify';
import type { Issue } from '../news/Article.ts';
import { Figures } from '../news/figures.ts';
import { HOSTILE_ID, hostileHtml, hostileTitle } from '../news/hostileArticle.ts';
import { Newsroom } from '../news/Newsroom.ts';
import { drawPicture } from '../news/pictures/drawPicture.ts';
import { measureRelation, nameSymbols, type Selection, selectNews } from '../news/selectNews.ts';
import { fillIn, writeHtml } from '../news/writeHtml.ts';
import { isMarketType } from '../world/marketTypes.ts';
import { addIntelligence } from './addIntelligence.ts';
import type { Routes } from './Routes.ts';

const TAGS_IN_TREND = 6;
const SIMILAR = 3;

/**
 * An empty list passes too, because every holds for nothing.
 */
const isNames = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every((name) => typeof name === 'string');

/** The news of the day, and the article behind each headline. */
export const news: Routes = (server, sandbox) => {
  const { world, people, desk, watchlists, faults } = sandbox;
  const newsroom = new Newsroom(world);

  // Gives undefined for input that cannot be used, which the routes answer with a 400. A count of
  // "abc" becomes NaN, and NaN is not above 0, so it is refused just as "0" is.
  const readSelection = ({ query, body }: FastifyRequest): Selection | undefined => {
    const { count = '10', tags = 'All', symbol_types: types = 'All' } = query as Record<string, string>;
    const { symbolNames: listed = [] } = (body ?? {}) as { symbolNames?: unknown };
    const markets = types.split(',');
    const isKnown = isNames(listed) && markets.every(isMarketType) && Number(count) > 0;
    return isKnown ? { listed, tags: tags.split(','), markets, count: Number(count) } : undefined;
  };
  // Figures are made for the time of the issue, not for the present.
  const write = ({ article, time }: Issue, { host }: FastifyRequest) =>
    writeHtml(article.text, { figures: new Figures(world, time), website: `http://${host}/website` });
  // The html comes along only when the query says excludeHtml=false, letter for letter. Otherwise
  // false is spread, which adds no key.
  const describe = (issue: Issue, listed: readonly string[], request: FastifyRequest) => {
    const { id, article, time } = issue;
    const { excludeHtml = 'true' } = request.query as Record<string, string>;
    return {
      id,
      title: fillIn(article.title, new Figures(world, time)),
      publishedAt: new Date(time).toISOString(),
      image: `http://${request.host}/pictures/news/${encodeURIComponent(id)}.svg`,
      symbols: nameSymbols(issue, listed),
      tags: article.tags,
      author: { name: article.author },
      ...(excludeHtml === 'false' && { html: write(issue, request) }),
    };
  };
  // Holds markup, a script address and the key "__proto__" where plain values belong. A client
  // that runs any of the scripts sets window.wasAttacked, which shows that it has trusted the
  // item.
  const hostileItem = () => ({
    id: HOSTILE_ID,
    title: hostileTitle,
    publishedAt: new Date(world.now()).toISOString(),
    image: 'javascript:window.wasAttacked=true',
    symbols: ['EURUSD', '__proto__', '<b>'],
    tags: ['<script>window.wasAttacked=true</script>'],
    author: { name: '<b>Mallory</b>' },
  });
  /** What somebody trades or watches. */
  const listInterests = ({ headers }: FastifyRequest): string[] => {
    // A guest is no error here: without a person there are simply no interests to rank by.
    const person = people.findByAuthorization(headers.authorization);
    if (!person) return [];
    // A symbol that is both held and watched is listed more than once.
    const held = person.accounts.flatMap((account) => [...desk.read(account).positions.values()]);
    return [
      ...held.map(({ symbol }) => symbol),
      ...watchlists.read(person).flatMap(({ symbols }) => symbols),
    ];
  };

  addIntelligence(server, sandbox, ['POST', 'news'], (request, reply) => {
    const selection = readSelection(request);
    const { symbolContext: context = [] } = (request.body ?? {}) as { symbolContext?: unknown };
    if (!selection || !isNames(context)) {
      return reply.code(400).send({ message: 'Lists of names and known filters are expected' });
    }
    const issues = newsroom.issues;
    const interests = listInterests(request);
    // Without a context the score is 1 plus the relation to the person's interests; with one, it
    // is the relation to the context alone. A relation of 0 thus scores 1 in the first case and 0
    // in the second.
    const select = () => {
      if (context.length === 0) {
        return selectNews(world, issues, selection, (issue) => 1 + measureRelation(world, issue, interests));
      }
      // A name on which there is no report drops out, as flatMap flattens the empty list away.
      const reports = context.flatMap((name) => newsroom.reportOn(name) ?? []);
      return selectNews(world, [...issues, ...reports], selection, (issue) =>
        measureRelation(world, issue, context),
      );
    };
    const found = select().map((issue) => describe(issue, selection.listed, request));
    // Duplicates are kept so that they can be counted: tags A, B, A give A 2 and B 1, and the set
    // then lists A before B. Reports made for a context have no part in the trend.
    const tags = issues.flatMap(({ article }) => article.tags);
    const count = (tag: string) => tags.filter((each) => each === tag).length;
    // The hostile item is put in front of what was found, so it takes no other item's place.
    return reply.send({
      mlInstanceId: ['sandbox-news'],
      newsItems: faults.inForce.hostileNews ? [hostileItem(), ...found] : found,
      trendingTags: [...new Set(tags)].sort((a, b) => count(b) - count(a)).slice(0, TAGS_IN_TREND),
    });
  });

  addIntelligence(server, sandbox, ['POST', 'similar_news'], (request, reply) => {
    const { articleId = '', count = SIMILAR } = request.query as { articleId?: string; count?: string };
    const selection = readSelection(request);
    const issue = newsroom.find(articleId);
    if (!selection) return reply.code(400).send({ message: 'A list of names is expected' });
    // An unknown article is not refused. It has no symbols or tags, so no candidate gains points
    // for a shared tag.
    const { name = '', symbols = [], tags = [] } = issue?.article ?? {};
    // Compared by the article's name and not by the issue's id, so further issues of the same
    // article are left out as well.
    const others = newsroom.issues.filter(({ article }) => article.name !== name);
    // The count is set anew because readSelection falls back to 10, whereas 3 is the fallback
    // here. A candidate with a relation of 1 and two shared tags scores 3.
    const found = selectNews(
      world,
      others,
      { ...selection, count: Number(count) },
      (other) =>
        measureRelation(world, other, symbols) +
        other.article.tags.filter((tag) => tags.includes(tag)).length,
    );
    return reply.send({
      mlInstanceId: ['sandbox-similar-news'],
      newsItems: found.map((other) => describe(other, selection.listed, request)),
    });
  });

  addIntelligence(server, sandbox, ['POST', 'article/:id'], (request, reply) => {
    const { id } = request.params as { id: string };
    // Answered whether or not the fault is in force, so an item listed earlier can still be opened
    // after the fault is cleared.
    if (id === HOSTILE_ID) return reply.send({ article: { id, html: hostileHtml } });
    const issue = newsroom.find(id);
    if (!issue) return reply.code(404).send({ message: `There is no article ${id}` });
    return reply.send({ article: { id, html: write(issue, request) } });
  });

  server.get<{ Params: { file: string } }>('/pictures/news/:file', ({ params }, reply) => {
    // Undoes the ".svg" that describe puts behind the id.
    const issue = newsroom.find(params.file.replace(/\.svg$/, ''));
    if (!issue) return reply.code(404).send({ message: `There is no picture ${params.file}` });
    return reply
      .type('image/svg+xml')
      .header('Cache-Control', 'max-age=86400')
      .send(drawPicture(world, issue));
  });
};
