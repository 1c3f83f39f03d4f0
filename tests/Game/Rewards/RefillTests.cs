namespace Tolvane.QV.Tests;

public sealed class RefillTests : TestHost
{
    [Theory]
    [InlineData(2, 19, 2, 60)]
    [InlineData(2, 20, 3, 1200)]
    [InlineData(2, 50, 4, 1200)]
    [InlineData(1, 180, 5, 0)]
    [InlineData(5, 600, 5, 0)]
    [InlineData(12, 600, 12, 0)]
    [InlineData(2, -600, 2, 1200)]
    public void PvpEnergyRefillsUpToLimitWhileGameIsClosed(int energy, int minutes, int expectedEnergy, int secondsLeft)
    {
        Player.Tutorial = 1;
        Player.pvpEnergy = 2;
        Refill.PvpEnergy.Update();
        Player.pvpEnergy = energy;
        RestartGame();
        Device.FixedTime = Device.Now.AddMinutes(minutes);
        Refill.PvpEnergy.Update();
        Assert.Equal((expectedEnergy, secondsLeft), (Player.pvpEnergy, Refill.PvpEnergy.SecondsLeft));
    }

    [Fact]
    public void TimeAtLimitRefillsEnergyLaterButNotStamina()
    {
        Player.pvpEnergy = 5;
        Player.stamina = 100;
        Refill.PvpEnergy.Update();
        Refill.Stamina.Update();
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, Device.Now.AddHours(3).ToUniversalTime());
        Refill.PvpEnergy.Update();
        Refill.Stamina.Update();
        Player.pvpEnergy = 3;
        Player.stamina = 60;
        Refill.PvpEnergy.Update();
        Refill.Stamina.Update();
        Assert.Equal((5, 60), (Player.pvpEnergy, Player.stamina));
    }
}
