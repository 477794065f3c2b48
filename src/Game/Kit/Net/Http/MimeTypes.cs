/*
 * Kinds of content that HTTPHelper derives from extensions and content types.
 */
namespace Quorrel;

public enum MimeTypes
{
    Undefined = 0,
    Text = 1,
    Html = 2,
    Json = 3,
    MsgPack = 4,
}
