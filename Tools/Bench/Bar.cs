using System.Globalization;

namespace Tools;

/// <summary>A figure and what it must not exceed; or, for speed, fall short of.</summary>
/// <param name="Leeway">Machines are shared: a time fails the benchmark only this far beyond its bar.</param>
sealed record Bar(string Name, double Figure, string Unit, double Limit, double Leeway = 1, bool IsLeast = false)
{
    const double TIME_LEEWAY = 1.5;

    public static Bar Time(string name, double milliseconds, double limit) => new(name, milliseconds, "ms", limit, TIME_LEEWAY);
    public static Bar Speed(string name, double times, double limit) => new(name, times, "×", limit, TIME_LEEWAY, IsLeast: true);

    public bool Holds => Excess <= 1;
    public bool Fails => Excess > Leeway;
    double Excess => IsLeast ? Limit / Figure : Figure == 0 ? 0 : Figure / Limit;       // no byte is allowed, so one is infinitely many

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Name,-62}{Figure,9:0.##} {Unit,-5} {(IsLeast ? "≥" : "≤")} {Limit,-5:0.##} "
        + $"{(Holds ? "holds" : Fails ? "FAILS" : "beyond, but machines differ")}");
}
