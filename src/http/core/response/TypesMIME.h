#pragma once
// The types under which files are sent, by their extensions.
#include "platform/Types.h"

// Name, type and the extensions that have it.
#define TYPES_MIME(M)                                                                                          \
    M(ApplicationMsWord, "application/msword", "doc dot docx docm dotx dotm")                                  \
    M(ApplicationOctetStream, "application/octet-stream", "bin class exe")                                     \
    M(ApplicationPdf, "application/pdf", "pdf")                                                                \
    M(ApplicationMsExcel, "application/vnd.ms-excel", "xla xlc xlm xls xlt xlw xlsx xlsm xlsb xltx xltm xlam") \
    M(ApplicationMsPowerPoint, "application/vnd.ms-powerpoint", "pot pps ppt")                                 \
    M(ApplicationCmpress, "application/x-compress", "z")                                                       \
    M(ApplicationCompressed, "application/x-compressed", "tgz")                                                \
    M(ApplicationGTar, "application/x-gtar", "gtar")                                                           \
    M(ApplicationGadget, "application/x-windows-gadget", "gadget")                                             \
    M(ApplicationGZip, "application/x-gzip", "gz")                                                             \
    M(ApplicationJavascript, "application/x-javascript", "js")                                                 \
    M(ApplicationShockwaveFlash, "application/x-shockwave-flash", "swf")                                       \
    M(ApplicationTar, "application/x-tar", "tar")                                                              \
    M(ApplicationZip, "application/zip", "zip")                                                                \
    M(ApplicationVndWapWmlc, "application/vnd.wap.wmlc", "wmlc")                                               \
    M(ApplicationVndWapWmlscriptc, "application/vnd.wap.wmlscriptc", "wmlscriptc")                             \
    M(AudioBasic, "audio/basic", "au snd")                                                                     \
    M(AudioMid, "audio/mid", "mid rmi")                                                                        \
    M(AudioMpeg, "audio/mpeg", "mp3")                                                                          \
    M(AudioXAiff, "audio/x-aiff", "aif aifc aiff")                                                             \
    M(AudioXMpegUrl, "audio/x-mpegurl", "m3u")                                                                 \
    M(AudioXPnRealAudio, "audio/x-pn-realaudio", "ra ram")                                                     \
    M(AudioXWav, "audio/x-wav", "wav")                                                                         \
    M(ImageBmp, "image/bmp", "bmp")                                                                            \
    M(ImageGif, "image/gif", "gif")                                                                            \
    M(ImageJpeg, "image/jpeg", "jpe jpeg jpg")                                                                 \
    M(ImagePipeg, "image/pipeg", "jfif")                                                                       \
    M(ImageTiff, "image/tiff", "tif tiff")                                                                     \
    M(ImagePng, "image/png", "png")                                                                            \
    M(ImageXIcon, "image/ico", "ico")                                                                          \
    M(TexteCss, "text/css", "css")                                                                             \
    M(TexteHtml, "text/html", "htm html")                                                                      \
    M(TextePlain, "text/plain", "txt")                                                                         \
    M(TexteVndWapWml, "text/vnd.wap.wml", "wml")                                                               \
    M(TexteVndWapWmlscript, "text/vnd.wap.wmlscript", "wmlscript")                                             \
    M(VideoMpeg, "video/mpeg", "mpeg")                                                                         \
    M(VideoQuickTime, "video/quicktime", "quicktime")                                                          \
    M(VideoXMsVideo, "video/x-msvideo", "x-msvideo")                                                           \
    M(VideoXSgiMovie, "video/x-sgi-movie", "x-sgi-movie")                                                      \
    M(ApplicationBinary, "application/binary", "")

class TTypesMIME {
public:
#define DECLARER_TYPE(Nom, Type, ...) static constexpr std::string_view C_##Nom = Type;
    TYPES_MIME(DECLARER_TYPE)
#undef DECLARER_TYPE

    // Of an extension without its dot, in any case; C_ApplicationBinary for one that isn't known.
    static std::string_view StrMIMEPourLExtension(VueChaine AExtension);
};
