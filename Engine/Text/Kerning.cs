using System.Buffers.Binary;
using System.Numerics;

namespace Engine;

/// <summary>
/// Letter pairs such as "AV" that stand closer or further apart than others, as the font file has them. The library that draws
/// the letters reads only the simplest of its tables: of 930 pairs in Inter, it knows 142.
/// </summary>
sealed class Kerning
{
    const int PAIRS = 2, ELSEWHERE = 9, ADVANCE = 4;        // kinds of tables, and the measure that matters here

    readonly byte[] file;
    readonly List<int> tables = [];                         // where they begin, the most special first

    /// <param name="start">of the file's table of positions; 0 when it has none</param>
    public Kerning(byte[] file, int start)
    {
        this.file = file;
        if (start == 0) return;
        int features = start + Number(start + 6), lookups = start + Number(start + 8);
        var wanted = new SortedSet<int>();
        for (int record = features + 2, end = record + Number(features) * 6; record < end; record += 6)
        {
            int feature = features + Number(record + 4);
            if (!file.AsSpan(record, 4).SequenceEqual("kern"u8)) continue;
            for (int i = 0; i < Number(feature + 2); i++) wanted.Add(Number(feature + 4 + i * 2));
        }
        foreach (int index in wanted)
        {
            int lookup = lookups + Number(lookups + 2 + index * 2);
            for (int i = 0; i < Number(lookup + 4); i++) AddTable(lookup + Number(lookup + 6 + i * 2), Number(lookup));
        }
    }

    void AddTable(int table, int kind)
    {
        if (kind == ELSEWHERE) (kind, table) = (Number(table + 2), table + BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(table + 4)));
        if (kind == PAIRS) tables.Add(table);
    }

    /// <returns>in the units of the font</returns>
    public int Between(int left, int right)
    {
        foreach (int table in tables)
        {
            int place = PlaceOf(left, table + Number(table + 2));
            if (place < 0) continue;
            int measures = Number(table + 4);
            int length = 2 * (BitOperations.PopCount((uint)measures) + BitOperations.PopCount((uint)Number(table + 6)));
            int advance = 2 * BitOperations.PopCount((uint)measures & ADVANCE - 1);
            int pair = Number(table) == 1
                ? Find(right, table + Number(table + 10 + place * 2), length)
                : table + 16 + (ClassOf(left, table + Number(table + 8)) * Number(table + 14) + ClassOf(right, table + Number(table + 10))) * length;
            if (pair > 0) return (measures & ADVANCE) == 0 ? 0 : (short)Number(pair + advance);
        }
        return 0;
    }

    /// <returns>where the measures of a pair stand, 0 when it has none</returns>
    int Find(int right, int set, int length)
    {
        for (int i = 0, pair = set + 2; i < Number(set); i++, pair += 2 + length)
            if (Number(pair) == right) return pair + 2;
        return 0;
    }

    int PlaceOf(int glyph, int list)
    {
        for (int i = 0, at = list + 4; i < Number(list + 2); i++)
            if (Number(list) == 1)
            {
                if (Number(at + i * 2) == glyph) return i;
            }
            else if (glyph >= Number(at + i * 6) && glyph <= Number(at + i * 6 + 2)) return Number(at + i * 6 + 4) + glyph - Number(at + i * 6);
        return -1;
    }

    int ClassOf(int glyph, int list)
    {
        if (Number(list) == 1)
        {
            int place = glyph - Number(list + 2);
            return place >= 0 && place < Number(list + 4) ? Number(list + 6 + place * 2) : 0;
        }
        for (int i = 0, range = list + 4; i < Number(list + 2); i++, range += 6)
            if (glyph >= Number(range) && glyph <= Number(range + 2)) return Number(range + 4);
        return 0;
    }

    int Number(int at) => BinaryPrimitives.ReadUInt16BigEndian(file.AsSpan(at));
}
