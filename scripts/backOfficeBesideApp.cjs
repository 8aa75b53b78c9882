const { request } = require('node:http');

/**
 * Serves the back office of the development server under the app's own address: a browser signs only pages of the same
 * origin in.
 */
module.exports = function backOfficeBesideApp(answer) {
  return (incoming, response, next) => {
    if (!/^\/back-office(\/|$|\?)/.test(incoming.url)) return answer(incoming, response, next);
    const host = `${incoming.headers.host.replace(/:\d+$/, '')}:${process.env.EXPO_PUBLIC_API_PORT || 4000}`;
    const outgoing = request(`http://${host}${incoming.url}`, { headers: { ...incoming.headers, host } }, (page) => {
      response.writeHead(page.statusCode, page.headers);
      page.pipe(response);
    });
    outgoing.on('error', next);
    return outgoing.end();
  };
};
