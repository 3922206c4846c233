/**
 * What a careless or captured news service might send. Whoever runs any of it sets `wasAttacked` on the window, and
 * only the words in the paragraphs may be left of it.
 */
export const HOSTILE_ID = 'hostile';

const ATTACK = 'window.wasAttacked=true;top.wasAttacked=true';

export const hostileTitle = `Rates & <img src=x onerror="${ATTACK}">`;

export const hostileHtml = `
<script>${ATTACK}</script>
<style>body { display: none }</style>
<p onclick="${ATTACK}" onmouseover="${ATTACK}" style="position:fixed;inset:0">The first paragraph is harmless.</p>
<p><a href="javascript:${ATTACK}">A link that runs</a>, <a href="JaVa&#115;cript&#58;${ATTACK}">one in disguise</a>,
<a href="data:text/html,<script>${ATTACK}</script>">one with a page</a>, <a href="zelvarin://Portfolio">one into the app</a>
and <a href="https://example.com/fine">one that is fine</a>.</p>
<img src="x" onerror="${ATTACK}">
<svg onload="${ATTACK}"><a xlink:href="javascript:${ATTACK}"><text>Drawing</text></a></svg>
<iframe src="javascript:${ATTACK}"></iframe>
<iframe srcdoc="<script>${ATTACK}</script>"></iframe>
<object data="data:text/html,<script>${ATTACK}</script>"></object>
<form action="javascript:${ATTACK}"><input name="password" autofocus onfocus="${ATTACK}"><button>Log in</button></form>
<meta http-equiv="refresh" content="0;url=https://example.com/elsewhere">
<base href="https://example.com/">
<table><tr><td onclick="${ATTACK}">A cell</td><td><scr<script>ipt>${ATTACK}</script></td></tr></table>
<p>The last paragraph is <b>harmless</b> too, and <i>never closed
`;
