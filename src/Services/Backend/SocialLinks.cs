using S;

namespace Brakmoor.Services.Backend;

/// <summary>Links sign-in codes to profiles. Knowing a code is the proof that a profile is the caller's.</summary>
internal sealed class SocialLinks(BackendDatabase database)
{
    public SetFacebookIdResponse Link(SetFacebookIdRequest request, Guid playerId)
    {
        string codeHash = HashOf(request.FacebookId);
        var response = new SetFacebookIdResponse { Success = true };
        database.InTransaction(() =>
        {
            var holder = database.FindLinkedPlayer(codeHash);
            if (holder == playerId)
                return;

            if (holder == null || request.Forced)
                database.Save(new SocialLinkRow { CodeHash = codeHash, PlayerId = playerId });
            else
                response = new SetFacebookIdResponse { NewPlayerId = holder.Value.ToByteArray() };
        });
        return response;
    }

    /// <summary>Returns the linked profile, and lets the caller's key log in to it from now on.</summary>
    public GetProfileByFacebookIdResponse OpenProfile(string? code, string keyHash)
    {
        if (database.FindLinkedPlayer(HashOf(code)) is not { } playerId)
            return new GetProfileByFacebookIdResponse { ResultCode = GetProfileByFacebookIdCode.FACEBOOK_ID_NOT_FOUND };

        if (database.FindPlayer(playerId) is not { } player)
            return new GetProfileByFacebookIdResponse { ResultCode = GetProfileByFacebookIdCode.USER_PROGRESS_NOT_FOUND };

        database.Admit(keyHash, playerId);
        return new GetProfileByFacebookIdResponse { FacebookId = code, Profile = player.Profile };
    }

    private static string HashOf(string? code) =>
        Secrets.HashOfSignInCode(code) ?? throw new ResponseException(ResponseCode.INCOMPLETE_REQUEST, "This is not a sign-in code.");
}
