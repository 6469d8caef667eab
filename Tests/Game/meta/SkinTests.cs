namespace Tests;

public class SkinTests : Play
{
    readonly ScriptedServer server = new();
    readonly SceneObject player;
    readonly CharacterSkinManager skins;

    public SkinTests()
    {
        player = Player(0, 0);
        skins = World.Add(new CharacterSkinManager());
        Step();
    }

    int Bodies => player.GetAll<GuardianModel>().Count;

    [Fact]
    public void He_always_has_one_body_and_it_walks_as_he_does()
    {
        var first = skins.CurrentAnimator;
        Assert.Equal(("rido", 1), (skins.CurrentSkin!.id, Bodies));
        Assert.True(skins.EquipSkinById("ybot"));
        Assert.False(skins.EquipSkinById("nobody"));
        Assert.Equal(("ybot", 1), (skins.CurrentSkin.id, Bodies));
        Assert.NotSame(first, skins.CurrentAnimator);
        Assert.Equal(0, skins.CurrentAnimator!.Position.Y, 0.001f);
        World.Add(new GameInputManager());
        Input.Press(Key.W);
        Step(seconds: 0.5f);
        Assert.True(skins.CurrentAnimator.Speed > 0.1f);
    }

    [Fact]
    public void The_account_keeps_his_choice_and_the_servers_word_is_not_sent_back()
    {
        World.Add(new WalletManager()).StartSession("wallet", new() { token = "token" });
        server.Answer("equip-skin", 200, "");
        skins.SetEquippedSkinFromServer("ybot");
        skins.SetEquippedSkinFromServer("");
        Assert.Equal("ybot", skins.CurrentSkin!.id);
        skins.SetEquippedSkinFromServer("of a later version");
        Assert.Equal("rido", skins.CurrentSkin.id);
        Assert.Empty(server.Asked);
        skins.EquipSkinById("ybot");
        Assert.Equal("""{"skin_id":"ybot","reset_generation":0}""", Assert.Single(server.Asked).Body);
    }
}
