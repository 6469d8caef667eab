namespace Tools;

sealed class Arena : Shot
{
    protected override void Build() => ArenaScene.Build();
}
