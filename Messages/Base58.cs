using System.Text;

namespace Messages;

/// <summary>Writes a wallet's public key as its address: no two of the letters look alike.</summary>
public static class Base58
{
    const string LETTERS = "123456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz";

    public static string Write(ReadOnlySpan<byte> bytes)
    {
        var text = new StringBuilder();
        for (var rest = new BigInteger(bytes, isUnsigned: true, isBigEndian: true); rest > 0; rest /= LETTERS.Length)
            text.Insert(0, LETTERS[(int)(rest % LETTERS.Length)]);
        int zeros = bytes.IndexOfAnyExcept((byte)0);
        return text.Insert(0, new string(LETTERS[0], zeros < 0 ? bytes.Length : zeros)).ToString();
    }

    /// <returns>nothing when the text holds any other letter</returns>
    public static byte[] Read(string text)
    {
        BigInteger value = 0;
        foreach (char letter in text)
        {
            int digit = LETTERS.IndexOf(letter);
            if (digit < 0) return [];
            value = value * LETTERS.Length + digit;
        }
        int zeros = text.AsSpan().IndexOfAnyExcept(LETTERS[0]);
        return [.. new byte[zeros < 0 ? text.Length : zeros], .. value.IsZero ? [] : value.ToByteArray(isUnsigned: true, isBigEndian: true)];
    }
}
