using System.Text;

namespace Marrowby;

/// <summary>Names cache entries.</summary>
public static class MD5
{
    /// <summary>32 lowercase hexadecimal digits of the text's UTF-8 bytes.</summary>
    public static string Generate(string strToEncrypt) =>
        Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes(strToEncrypt)));
}
