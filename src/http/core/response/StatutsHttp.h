#pragma once
// The statuses of an HTTP answer.

// Name, code, reason and, for those that explain themselves, the text of the page.
#define STATUTS_HTTP(M)                                                                                                \
    M(Continue, 100, "Continue", "")                                                                                   \
    M(SwitchingProtocols, 101, "Switching Protocols", "")                                                              \
    M(Ok, 200, "OK", "")                                                                                               \
    M(Created, 201, "Created", "")                                                                                     \
    M(Accepted, 202, "Accepted", "")                                                                                   \
    M(NonAuthoritative, 203, "Non-Authoritative Information", "")                                                      \
    M(NoContent, 204, "No Content", "")                                                                                \
    M(ResetContent, 205, "Reset Content", "")                                                                          \
    M(PartialContent, 206, "Partial Content", "")                                                                      \
    M(MultipleChoices, 300, "Multiple Choices", "The requested URI refers to more than one resource.")                 \
    M(MovedPermanently, 301, "Moved Permanently",                                                                      \
      "The requested resource has been assigned a new permanent address (URI).")                                       \
    M(MovedTemporarily, 302, "Moved Temporarily", "The requested resource resides temporarily under a different URI.") \
    M(SeeOther, 303, "See Other",                                                                                      \
      "The requested URI can be found at a different URI (specified in the Location header) and should be retrieved "  \
      "by a GET on that resource.")                                                                                    \
    M(NotModified, 304, "Not Modified", "")                                                                            \
    M(UseProxy, 305, "Use Proxy", "The requested URI must be accessed through the proxy in the Location header.")      \
    M(SwitchProxy, 306, "Switch Proxy", "Switch Proxy")                                                                \
    M(TemporaryRedirect, 307, "Temporary Redirect", "Temporary Redirect")                                              \
    M(BadRequest, 400, "Bad Request",                                                                                  \
      "The HTTP request could not be understood by the server due to malformed syntax.")                               \
    M(Forbidden, 403, "Forbidden", "The HTTP server understood the request, but is refusing to fulfill it.")           \
    M(NotFound, 404, "Not Found",                                                                                      \
      "The server has not found anything matching the requested address (URI) ( not found ).")                         \
    M(MethodNotAllowed, 405, "Method Not Allowed",                                                                     \
      "This code is given with the Allow header and indicates that the method used by the client is not supported "    \
      "for this URI.")                                                                                                 \
    M(NotAcceptable, 406, "Not Acceptable",                                                                            \
      "The URI specified by the client exists, but not in a format preferred by the client.")                          \
    M(ProxyAuthenticationRequired, 407, "Proxy Authentication Required",                                               \
      "The proxy server needs to authorize the request before forwarding it.")                                         \
    M(Conflict, 409, "Conflict",                                                                                       \
      "This code indicates that the request conflicts with another request or with the server's configuration.")       \
    M(LengthRequired, 411, "Length Required",                                                                          \
      "The server will not accept the request without a Content-Length header supplied in the request.")               \
    M(PreconditionFailed, 412, "Precondition Failed",                                                                  \
      "The condition specified by one or more If... headers in the request evaluated to false.")                       \
    M(RequestEntityTooLarge, 413, "Request Entity Too Large",                                                          \
      "The server will not process the request because its entity body is too large.")                                 \
    M(RequestUriTooLong, 414, "Request-URI Too Long",                                                                  \
      "The server will not process the request because its request URI is too large.")                                 \
    M(UnsupportedMediaType, 415, "Unsupported Media Type",                                                             \
      "The server will not process the request because its entity body is in an unsupported format.")                  \
    M(RequestedRangeUnsatisfiable, 416, "Requested range unsatifiable",                                                \
      "The server will not process the request because the requested range is invalid.")                               \
    M(ExpectationFailed, 417, "Expectation failed", "The behavior expected for the server is not supported.")          \
    M(NotImplemented, 501, "Not Implemented",                                                                          \
      "The HTTP server does not support the functionality required to fulfill the request.")                           \
    M(ServiceUnavailable, 503, "Service Unavailable",                                                                  \
      "The HTTP server is currently unable to handle the request due to a temporary overloading or maintenance of "    \
      "the server.")                                                                                                   \
    M(HttpVersionNotSupported, 505, "HTTP Version not supported",                                                      \
      "The server will not support the HTTP protocol version used in the request.")
